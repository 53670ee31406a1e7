namespace Desktop;

/// <summary>The programs that the GPU runs for models.</summary>
internal static class Shaders
{
    public const int MostMovers = 60;

    /// <summary>Each mover fills three rows: the columns of its matrix.</summary>
    private const string Skin = """
        #version 330 core
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 joints;
        layout(location = 4) in vec2 picture;
        uniform vec4 movers[180];
        uniform mat4 camera;

        void move(out vec3 position, out vec3 direction)
        {
            int a = int(joints.x) * 3, b = int(joints.y) * 3;
            float weight = joints.z / 255.0;
            vec4 x = mix(movers[a], movers[b], weight), y = mix(movers[a + 1], movers[b + 1], weight), z = mix(movers[a + 2], movers[b + 2], weight);
            vec4 p = vec4(place, 1.0);
            position = vec3(dot(x, p), dot(y, p), dot(z, p));
            direction = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
        }

        """;

    public const string Vertex = Skin + """
        uniform mat4 sunView;
        uniform vec3 toSun, sun, sky, ground, ahead;
        uniform vec4 tint;
        uniform float unlit;
        out vec4 shade;
        out vec3 sunlight, shadowPlace;
        out vec2 pictureAt;

        void main()
        {
            vec3 position, direction;
            move(position, direction);
            gl_Position = camera * vec4(position, 1.0);
            float facing = dot(direction, toSun);
            // A little light along the outline makes surfaces look like felt.
            float rim = 1.0 - abs(dot(direction, ahead));
            vec3 base = pow(color.rgb, vec3(1.1)) * tint.rgb;
            vec3 ambient = mix(ground, sky, direction.y * 0.5 + 0.5) + rim * rim * rim * 0.1;
            shade = vec4(base * mix(ambient, vec3(1.0), unlit), color.a * tint.a);
            sunlight = base * sun * smoothstep(-0.25, 0.9, facing) * (1.0 - unlit);
            shadowPlace = (sunView * vec4(position + direction * 0.08, 1.0)).xyz * 0.5 + 0.5;
            pictureAt = picture;
        }
        """;

    /// <summary>SOFT_TAPS is the number of shadow look-ups along each side of a square.</summary>
    public const string Fragment = """
        #version 330 core
        in vec4 shade;
        in vec3 sunlight, shadowPlace;
        in vec2 pictureAt;
        uniform sampler2DShadow shadows;
        uniform sampler2D picture;
        uniform float percent, softness;
        uniform bool pictured;
        out vec4 result;

        void main()
        {
            if (pictureAt.x > percent)
                discard;
            float lit = 0.0;
            for (int i = 0; i < SOFT_TAPS; i++)
                for (int j = 0; j < SOFT_TAPS; j++)
                    lit += texture(shadows, vec3(shadowPlace.xy + (vec2(i, j) - float(SOFT_TAPS - 1) * 0.5) * softness, shadowPlace.z));
            result = vec4(shade.rgb + sunlight * lit / float(SOFT_TAPS * SOFT_TAPS), shade.a);
            if (pictured)
                result *= texture(picture, pictureAt);
        }
        """;

    public const string ShadowVertex = Skin + """
        void main()
        {
            vec3 position, direction;
            move(position, direction);
            gl_Position = camera * vec4(position, 1.0);
        }
        """;

    public const string ShadowFragment = """
        #version 330 core
        void main() { }
        """;
}
