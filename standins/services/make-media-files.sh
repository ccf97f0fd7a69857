#!/bin/sh
# Creates the files in media-files/: a video of a sunrise as an HLS stream with
# two quality levels and subtitles, and a short piece of music. Needs ffmpeg.
# The files are committed, so run this only to change them.
set -eu
cd "$(dirname "$0")/media-files"

seconds=24
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

# The sky and five rows of hills are drawn once as images, at twice the size of
# the video. In the video the sky moves up, and the hills move sideways. Nearer
# hills move faster.
draw() { # NAME SIZE RED GREEN BLUE ALPHA
  ffmpeg -v error -y -f lavfi -i "color=s=$2,format=gbrap,geq=r='$3':g='$4':b='$5':a='$6'" \
    -frames:v 1 "$work/$1.png"
}
from_sun="hypot(X-1560,Y-1040)"
glow="exp(-$from_sun/420)"
sun="clip((104-$from_sun)/2,0,1)"
height="(Y/1250)"
sky() { # TOP MIDDLE HORIZON GLOW SUN
  air="if(lt($height,0.6),lerp($1,$2,$height/0.6),lerp($2,$3,min(1,($height-0.6)/0.4)))"
  echo "clip(lerp($air+$4*$glow,$5,$sun),0,255)"
}
draw sky 2560x1900 "$(sky 86 232 255 50 255)" "$(sky 124 168 214 50 246)" "$(sky 178 168 168 20 222)" 255

hills() { # NAME WAVES SHIFT RED GREEN BLUE: each row becomes paler towards its lower edge
  x="(X/W*$2+$3)"
  top="(110+60*sin($x)+32*sin(2.3*$x+1)+13*sin(5.1*$x+2))"
  mist="0.5*clip((Y-$top)/600,0,1)"
  draw "$1" 3600x900 "lerp($4,255,$mist)" "lerp($5,214,$mist)" "lerp($6,180,$mist)" "255*clip((Y-$top)/2,0,1)"
}
hills row1 9 1.0 196 152 158
hills row2 8 4.0 150 122 142
hills row3 8 2.2 104 98 122
hills row4 7 5.1 62 76 98
hills row5 6 0.4 30 50 68

ffmpeg -v error -y -loop 1 -framerate 24 -t $seconds -i "$work/sky.png" \
  -i "$work/row1.png" -i "$work/row2.png" -i "$work/row3.png" -i "$work/row4.png" -i "$work/row5.png" \
  -filter_complex "
    [0]crop=2560:1440:0:'30+9*t'[s0];
    [s0][1]overlay=x='-7*t':y=800[s1];
    [s1][2]overlay=x='-13*t':y=900[s2];
    [s2][3]overlay=x='-21*t':y=1010[s3];
    [s3][4]overlay=x='-31*t':y=1130[s4];
    [s4][5]overlay=x='-43*t':y=1250,scale=1280:720:flags=area" \
  -c:v libx264 -preset veryfast -qp 4 "$work/picture.mkv"

# Four quiet notes. Each one becomes louder after the previous one.
swell="(0.5-0.5*cos(2*PI*t/12"
ffmpeg -v error -y -f lavfi -i "aevalsrc='\
0.10*sin(2*PI*146.83*t)+0.08*sin(2*PI*220*t)*$swell))\
+0.07*sin(2*PI*293.66*t)*$swell+2))+0.05*sin(2*PI*369.99*t)*$swell+4))':s=44100:d=$seconds" \
  -af "aecho=0.8:0.6:320|510:0.3|0.2,lowpass=1800,afade=in:d=2,afade=out:st=$((seconds - 3)):d=3" \
  "$work/sound.wav"

rm -rf sunrise
mkdir -p sunrise/360p sunrise/720p
# level NAME HEIGHT QUALITY MAXRATE
level() {
  ffmpeg -v error -y -i "$work/picture.mkv" -i "$work/sound.wav" \
    -vf "scale=-2:$2,format=yuv420p" -c:v libx264 -preset veryslow -crf "$3" \
    -maxrate "$4" -bufsize "$4" -g 144 -keyint_min 144 -sc_threshold 0 \
    -c:a aac -b:a 64k -ac 1 -f hls -hls_time 6 -hls_playlist_type vod \
    -hls_segment_filename "sunrise/$1/%d.ts" "sunrise/$1/index.m3u8"
}
level 360p 360 27 300k
level 720p 720 26 800k

cat > sunrise/english.vtt <<'VTT'
WEBVTT
X-TIMESTAMP-MAP=LOCAL:00:00:00.000,MPEGTS:126000

00:00:01.000 --> 00:00:06.000
Before the valley wakes, the light is already on its way.

00:00:07.000 --> 00:00:12.500
It asks nothing of the hills. It simply comes.

00:00:13.500 --> 00:00:18.500
His mercies are new every morning.

00:00:19.500 --> 00:00:23.500
Take a breath, and begin again.
VTT
cat > sunrise/spanish.vtt <<'VTT'
WEBVTT
X-TIMESTAMP-MAP=LOCAL:00:00:00.000,MPEGTS:126000

00:00:01.000 --> 00:00:06.000
Antes de que despierte el valle, la luz ya viene en camino.

00:00:07.000 --> 00:00:12.500
No les pide nada a los montes. Simplemente llega.

00:00:13.500 --> 00:00:18.500
Nuevas son sus misericordias cada mañana.

00:00:19.500 --> 00:00:23.500
Respira hondo y comienza de nuevo.
VTT
for language in english spanish; do
  cat > sunrise/$language.m3u8 <<M3U8
#EXTM3U
#EXT-X-VERSION:3
#EXT-X-TARGETDURATION:$seconds
#EXT-X-PLAYLIST-TYPE:VOD
#EXTINF:$seconds.0,
$language.vtt
#EXT-X-ENDLIST
M3U8
done
cat > sunrise/index.m3u8 <<'M3U8'
#EXTM3U
#EXT-X-VERSION:3
#EXT-X-MEDIA:TYPE=SUBTITLES,GROUP-ID="subtitles",NAME="English",LANGUAGE="en",DEFAULT=NO,AUTOSELECT=YES,URI="english.m3u8"
#EXT-X-MEDIA:TYPE=SUBTITLES,GROUP-ID="subtitles",NAME="Español",LANGUAGE="es",DEFAULT=NO,AUTOSELECT=YES,URI="spanish.m3u8"
#EXT-X-STREAM-INF:BANDWIDTH=400000,RESOLUTION=640x360,FRAME-RATE=24,CODECS="avc1.64001e,mp4a.40.2",SUBTITLES="subtitles"
360p/index.m3u8
#EXT-X-STREAM-INF:BANDWIDTH=900000,RESOLUTION=1280x720,FRAME-RATE=24,CODECS="avc1.64001f,mp4a.40.2",SUBTITLES="subtitles"
720p/index.m3u8
M3U8

# A slow arpeggio: each note fades out while the next ones start.
notes=""
count=0
for pitch in 293.66 440 587.33 739.99 246.94 369.99 493.88 739.99 \
             196 293.66 392 587.33 220 329.63 440 659.26 293.66; do
  at="(t-1.6*$count)"
  note="gte($at,0)*exp(-1.1*$at)*(sin(2*PI*$pitch*t)+0.25*sin(4*PI*$pitch*t))"
  notes="$notes+0.11*$note"
  count=$((count + 1))
done
ffmpeg -v error -y -f lavfi -i "aevalsrc='0$notes':s=44100:d=30" \
  -af "aecho=0.8:0.7:260|430:0.35|0.25,lowpass=3500,afade=out:st=27:d=3" \
  -c:a libmp3lame -b:a 64k -ac 1 -metadata title="Evening Song" evening-song.mp3

du -ch sunrise evening-song.mp3 | tail -1
