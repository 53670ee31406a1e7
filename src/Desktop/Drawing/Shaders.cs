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

    /// <summary>The light on a surface: what it always gets, and what the sun adds outside of shadows.</summary>
    private const string Shine = """
        uniform vec3 toSun, sun, sky, ground, ahead;
        uniform float unlit;

        void shine(vec3 base, vec3 direction, out vec3 always, out vec3 sunny)
        {
            // A little light along the outline makes surfaces look like felt.
            float rim = 1.0 - abs(dot(direction, ahead));
            vec3 ambient = mix(ground, sky, direction.y * 0.5 + 0.5) + rim * rim * rim * 0.12;
            always = base * mix(ambient, vec3(1.0), unlit);
            sunny = base * sun * smoothstep(-0.02, 0.8, dot(direction, toSun)) * (1.0 - unlit);
        }

        """;

    private const string VertexMain = """
        uniform mat4 sunView;
        uniform vec4 tint;
        uniform float percent;
        out vec4 base;
        out vec3 side, always, sunny, shadowPlace;
        out vec2 pictureAt;

        void main()
        {
            vec3 position, direction;
            move(position, direction);
            gl_Position = camera * vec4(position, 1.0);
            base = vec4(pow(color.rgb, vec3(1.1)), color.a) * tint;
            side = direction;
            shine(base.rgb, direction, always, sunny);
            shadowPlace = (sunView * vec4(position + direction * 0.14, 1.0)).xyz * 0.5 + 0.5;
            pictureAt = picture;
            // Throwing pixels away instead would make the renderer work on hidden ones, too.
            gl_ClipDistance[0] = percent + 0.001 - picture.x;
        }
        """;

    private const string FragmentMain = """
        in vec4 base;
        in vec3 side, always, sunny, shadowPlace;
        in vec2 pictureAt;
        uniform sampler2DShadow shadows;
        uniform sampler2D picture;
        uniform float softness;
        uniform bool pictured;
        out vec4 result;

        void main()
        {
            vec3 calm = always, bright = sunny;
            if (FINE)
                shine(base.rgb, normalize(side), calm, bright);
            float lit = 0.0;
            for (int i = 0; i < TAPS; i++)
                for (int j = 0; j < TAPS; j++)
                    lit += texture(shadows, vec3(shadowPlace.xy + (vec2(i, j) - float(TAPS - 1) * 0.5) * softness, shadowPlace.z));
            result = vec4(calm + bright * lit / float(TAPS * TAPS), base.a);
            if (pictured)
                result *= texture(picture, pictureAt);
        }
        """;

    public static string Vertex => Skin + Shine + VertexMain;

    public static string Fragment(DrawingLevel level) =>
        $"#version 330 core\nconst int TAPS = {level.SoftTaps};\nconst bool FINE = {(level.LightPixels ? "true" : "false")};\n{Shine}{FragmentMain}";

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
