// Rolling water with ribbons of foam, for a flat grid with a vertex every two units or so.
// The waves are fixed to the world, so neighbouring tiles and the lanes laid over them move as one.
// By the alpha of its vertices it melts into the sea that is painted on the sky. On the lowest tier there is none.
#pragma keywords _LOW_QUALITY

varying vec4 vWater;  // The colour, and how much the foam shows.
varying vec2 vRipple;
varying float vSolidity;

#ifdef VERTEX
#include "include/world.glsl"
#include "include/lighting.glsl"

uniform vec4 _Color = vec4(1);
uniform vec4 _NearColor = vec4(0.1, 0.82, 0.8, 1);
uniform vec4 _FarColor = vec4(0.05, 0.45, 0.8, 1);
uniform float _WavesFadeDistance = 15;  // Where the near colour starts to give way to the far one.
uniform float _WavesFadeWidth = 45;
uniform float _WavesIntensity = 1;
uniform float _Foam = 0.55;
uniform float _Haze = 1;  // The share of the fog that it takes: less, where a sea painted on the sky carries it on.

const float WaveHeight = 0.11;
const vec2 Swell = vec2(0.21, 0.52);
const vec2 CrossSwell = vec2(-0.63, 0.33);

void main() {
    vec3 straight = WorldPosition(ObjectToWorld());
    vec2 phase = vec2(dot(straight.xz, Swell), dot(straight.xz, CrossSwell)) + _Clock * vec2(1.5, 1.1);
    vec2 wave = sin(phase);
    vec2 slope = cos(phase) * (WaveHeight * _WavesIntensity);
    float crest = wave.x + 0.6 * wave.y;
    straight.y += crest * WaveHeight * _WavesIntensity;
    vec3 world = Bend(straight);
    gl_Position = ToClip(world);

    float range = distance(_CameraPosition, world);
    vec2 tilt = -2.5 * (slope.x * Swell + 0.6 * slope.y * CrossSwell);
    vec3 normal = Unit(vec3(tilt.x, 1.0, tilt.y));
    float far = smoothstep(0.0, 1.0, (range - _WavesFadeDistance) / max(_WavesFadeWidth, 0.001));
    vec3 water = mix(_NearColor.rgb, _FarColor.rgb, far) * aColor.rgb * _Color.rgb;
    water *= 0.72 + 0.3 * Sunlit(normal) + 0.045 * crest;
    water += _SunColor * (0.5 * Highlight(normal, (_CameraPosition - world) / range, 12.0));

    vSolidity = Solidity(FogAmount(range));
    float fog = FogAmount(range) * _Haze;
#ifndef _LOW_QUALITY
    fog = mix(1.0, fog, aColor.a);
#endif
    vWater = vec4(mix(water, FogColor(world, range), fog), _Foam * (1.0 - far) * (1.0 - fog) * smoothstep(-0.6, 1.2, crest));
    vRipple = straight.xz * vec2(0.3, 0.42) + 0.22 * wave.yx + _Clock * vec2(0.03, 0.12);
}
#endif

#ifdef FRAGMENT
// A wave from 0 to 1 with a period of 1, without the cost of a sine.
float Undulate(float x) {
    return smoothstep(0.0, 0.5, abs(fract(x) - 0.5));
}

void main() {
    float ribbon = abs(fract(vRipple.y + 0.22 * Undulate(vRipple.x)) - 0.5);
    float thickness = 0.12 * Undulate(0.43 * vRipple.x + 0.37 * floor(vRipple.y + 0.22 * Undulate(vRipple.x)));
    float foam = clamp((thickness - 0.03 - ribbon) * 40.0, 0.0, 1.0);
    outColor = vec4(mix(vWater.rgb, vec3(1.0), foam * vWater.a), vSolidity);
}
#endif
