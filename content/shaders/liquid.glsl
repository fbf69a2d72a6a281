// The liquid in a vial. Its mesh is a column from y = 0 to 1, which is cut down to _FillAmount.
varying vec4 vColor;

#ifdef VERTEX
#include "include/geometry.glsl"

uniform vec4 _Color = vec4(1);
uniform float _FillAmount = 0;
uniform float _GoingIN = 0;  // From 0 to 1: how much it sloshes and shines while more pours in.

void main() {
    float level = min(_FillAmount, 1.0);
    float slosh = aPosition.x * sin(_Clock * 3.0) * 0.04 + aPosition.x * sin(_Clock * 17.0) * 0.25 * _GoingIN;
    vec3 point = vec3(aPosition.x, aPosition.y * (level + slosh), aPosition.z) * step(0.001, level);

    mat3x4 toWorld = ObjectToWorld();
    vec3 world = vec4(point, 1.0) * toWorld;
    gl_Position = ToClip(world);

    float facing = max(dot(WorldNormal(toWorld), Unit(_CameraPosition - world)), 0.0);
    float light = 0.25 * aPosition.y * facing + 0.55 * max(aNormal.y, 0.0) + 0.3 * _GoingIN;
    vColor = _Color * aTint;
    vColor.rgb = mix(vColor.rgb * (0.72 + 0.33 * facing), vec3(1.0), light);
}
#endif

#ifdef FRAGMENT
void main() {
    outColor = vColor;
}
#endif
