// A sticker: a rounded square with a rim, on a quad from -0.5 to 0.5 whose uvs pick its part of _StickerTex.
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off

varying vec2 vUv;
varying vec2 vPoint;
varying vec4 vTint;

#ifdef VERTEX
#include "include/geometry.glsl"

void main() {
    gl_Position = ToClip(WorldPosition(ObjectToWorld()));
    vUv = aUv;
    vPoint = aPosition.xy;
    vTint = aTint;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _StickerTex = white;
uniform vec4 _RimColor = vec4(1);
uniform vec4 _Veil = vec4(0);  // The paper of an empty slot; its alpha is how much of the picture it hides.

const float Corner = 0.09;
const float RimWidth = 0.022;

void main() {
    float outside = length(max(abs(vPoint) - (0.49 - Corner), 0.0)) - Corner;
    float pixel = fwidth(vPoint.x);
    vec3 picture = texture(_StickerTex, vUv).rgb;
    vec3 ghost = _Veil.rgb * (0.74 + 0.4 * dot(picture, vec3(0.3, 0.59, 0.11)));
    vec3 face = mix(mix(picture, ghost, _Veil.a), _RimColor.rgb, smoothstep(-pixel, 0.0, outside + RimWidth));
    outColor = vec4(face, 1.0 - smoothstep(-pixel, 0.0, outside)) * vTint;
}
#endif
