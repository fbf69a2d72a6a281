// Pictures on a canvas: the vertex colour times _Texture. The canvas has done the clipping already.
//   GREYED         drains the colour, for things that are switched off
//   GRADIENT_MAP   recolours by brightness, from the row of _GradientMap that the vertex's extra x names
#pragma keywords GREYED GRADIENT_MAP
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off
#pragma cull None

varying vec4 vColor;
varying vec2 vUv;
#ifdef GRADIENT_MAP
varying float vRow;
#endif

#ifdef VERTEX
#include "include/geometry.glsl"

uniform vec4 _Color = vec4(1);
uniform vec4 _TextureTiling = vec4(1, 1, 0, 0);
uniform vec2 _Scroll = vec2(0);

void main() {
    gl_Position = ToClip(WorldPosition(ObjectToWorld()));
    vColor = aColor * aTint * _Color;
    vUv = aUv * _TextureTiling.xy + _TextureTiling.zw + fract(_Scroll * _Clock);
#ifdef GRADIENT_MAP
    vRow = aExtra.x;
#endif
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Texture = white;
uniform sampler2D _GradientMap = white;

float Brightness(vec3 color) {
    return dot(color, vec3(0.3, 0.59, 0.11));
}

void main() {
    vec4 picture = texture(_Texture, vUv);
#ifdef GRADIENT_MAP
    picture.rgb = texture(_GradientMap, vec2(Brightness(picture.rgb), vRow)).rgb;
#endif
    outColor = picture * vColor;
#ifdef GREYED
    outColor.rgb = vec3(Brightness(outColor.rgb));
#endif
}
#endif
