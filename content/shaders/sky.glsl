// The sky dome and its lower half: a gradient away from the horizon, behind everything else.
// It is drawn round the camera wherever its object stands, so it never shifts as the camera moves.
// With _Painted at 1, vertex colours cover the gradient by their alpha: clouds and skylines, in index order.
#pragma queue 2400
#pragma depth_write off
#pragma cull None

varying float vHeight;  // 0 where the gradient starts and 1 where it ends.
varying vec4 vPaint;    // Premultiplied.

#ifdef VERTEX
#include "include/geometry.glsl"

uniform float _HorizonPosition = 0;  // The sine of the angle from the horizon.
uniform float _GradientSize = 0.5;
uniform float _Painted = 0;
uniform float _Side = 1;  // -1 for the lower half, whose gradient runs downwards.

const float JustInsideFarPlane = 0.999999;

void main() {
    gl_Position = ToClip(_CameraPosition + vec4(aPosition, 0.0) * ObjectToWorld());
    gl_Position.z = gl_Position.w * JustInsideFarPlane;

    vHeight = (_Side * Unit(aPosition).y - _HorizonPosition) / max(_GradientSize, 0.001);
    vPaint = vec4(aColor.rgb * aTint.rgb, 1.0) * (aColor.a * _Painted);
}
#endif

#ifdef FRAGMENT
uniform vec4 _SkyColor = vec4(0.2, 0.55, 1, 1);
uniform vec4 _HorizonColor = vec4(0.78, 0.92, 1, 1);
uniform float _Overbright = 1;

void main() {
    float height = clamp(vHeight, 0.0, 1.0);
    vec3 gradient = mix(_HorizonColor.rgb, _SkyColor.rgb, height * (2.0 - height));
    // The less blue the horizon, the lower the sun, and the more of its glow the pictures catch.
    vec3 paint = vPaint.rgb * mix(vec3(1.0), _HorizonColor.rgb, 1.0 - _HorizonColor.b);
    outColor = vec4((gradient * (1.0 - vPaint.a) + paint) * _Overbright, 1.0);
}
#endif
