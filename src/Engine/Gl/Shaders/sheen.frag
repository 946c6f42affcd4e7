#version 330 core

// A band of light crosses the picture once while its progress goes from 0 to 1: the material's own, or the one that all share.

in vec4 tint;
in vec2 uv;
in vec4 spot;

uniform sampler2D picture;
uniform float _SheenProgress;
uniform float _GlobalSheenProgress;

out vec4 result;

float light(float progress)
{
    float across = (spot.x - 0.4 * spot.y) / (spot.z + 0.4 * spot.w) + 0.4 * spot.w / (spot.z + 0.4 * spot.w);
    return smoothstep(0.16, 0.0, abs(across - mix(-0.2, 1.2, progress)));
}

void main()
{
    result = texture(picture, uv) * tint;
    result.rgb += (result.a - result.rgb) * 0.55 * min(1, light(_SheenProgress) + light(_GlobalSheenProgress));
}
