#version 330 core

// Cuts corners round and leaves a border hollow. The tangent holds the softness of the edge, half the border's width
// (both as shares of the corner's region), and the place in the region: its inner corner is (0, 0), its round edge lies at 1.

in vec4 tint;
in vec2 uv;
in vec4 tangent;

uniform sampler2D picture;

out vec4 result;

void main()
{
    float reach = length(tangent.zw);
    float softness = max(tangent.x, fwidth(reach));
    float cover = clamp((1 - reach) / softness, 0, 1);
    if (tangent.y > 0) cover *= clamp((reach - 1 + 2 * tangent.y) / softness, 0, 1);
    result = texture(picture, uv) * tint * cover;
}
