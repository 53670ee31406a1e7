using System.Numerics;

namespace Engine;

/// <summary>Round soft bodies with few triangles: boxes and balls made of eight corners, each divided a few times.</summary>
public static class Shapes
{
    /// <summary>A box with rounded edges. With a <paramref name="detail"/> of 1 its 44 triangles already look round.</summary>
    public static void Box(this MeshBuilder mesh, Vector3 size, float round, int detail)
    {
        var half = size / 2;
        round = Math.Min(round, Math.Min(half.X, Math.Min(half.Y, half.Z)));
        Octants(mesh, half - new Vector3(round), detail, direction => (direction * round, direction));
    }

    /// <summary>A ball; a <paramref name="power"/> above 2 makes it plumper, up to a soft cube.</summary>
    public static void Ball(this MeshBuilder mesh, Vector3 radius, float power, int detail) =>
        Octants(mesh, Vector3.Zero, detail, direction =>
        {
            var a = Vector3.Abs(direction);
            float length = MathF.Pow(MathF.Pow(a.X, power) + MathF.Pow(a.Y, power) + MathF.Pow(a.Z, power), 1 / power);
            var place = direction / length;
            var steep = new Vector3(Steep(place.X, power), Steep(place.Y, power), Steep(place.Z, power));
            return (place * radius, steep / radius);
        });

    private static float Steep(float value, float power) => MathF.Sign(value) * MathF.Pow(MathF.Abs(value), power - 1);

    private static void Octants(MeshBuilder mesh, Vector3 half, int detail, Func<Vector3, (Vector3 Place, Vector3 Normal)> surface)
    {
        bool hasFaces = half.X > 1e-4f || half.Y > 1e-4f || half.Z > 1e-4f;
        int[][] corners = new int[8][];
        for (int corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            corners[corner] = Corner(mesh, sign, half, detail, surface);
        }

        if (hasFaces)
            Join(mesh, corners, detail);
    }

    /// <summary>One corner: a triangle of points between the three axes, numbered by rows from the y axis down.</summary>
    private static int[] Corner(
        MeshBuilder mesh, Vector3 sign, Vector3 half, int detail, Func<Vector3, (Vector3 Place, Vector3 Normal)> surface)
    {
        int[] points = new int[(detail + 1) * (detail + 2) / 2];
        for (int row = 0; row <= detail; row++)
        {
            for (int i = 0; i <= row; i++)
            {
                float tilt = row * MathF.PI / 2 / detail;
                float turn = row == 0 ? 0 : i * MathF.PI / 2 / row;
                var direction = new Vector3(MathF.Sin(tilt) * MathF.Cos(turn), MathF.Cos(tilt), MathF.Sin(tilt) * MathF.Sin(turn)) * sign;
                var (place, normal) = surface(direction);
                points[At(row, i)] = mesh.Add(place + half * sign, normal);
                if (i > 0)
                    mesh.Triangle(points[At(row, i - 1)], points[At(row, i)], points[At(row - 1, i - 1)]);
                if (i > 0 && i < row)
                    mesh.Triangle(points[At(row, i)], points[At(row - 1, i - 1)], points[At(row - 1, i)]);
            }
        }

        return points;
    }

    private static int At(int row, int i) => row * (row + 1) / 2 + i;

    private static void Join(MeshBuilder mesh, int[][] corners, int detail)
    {
        int X(int corner) => corners[corner][At(detail, 0)];

        int Y(int corner) => corners[corner][0];

        int Z(int corner) => corners[corner][At(detail, detail)];

        for (int side = 0; side < 2; side++)
        {
            int x = side, y = side * 2, z = side * 4;
            mesh.Quad(X(x), X(x + 2), X(x + 6), X(x + 4));
            mesh.Quad(Y(y), Y(y + 1), Y(y + 5), Y(y + 4));
            mesh.Quad(Z(z), Z(z + 1), Z(z + 3), Z(z + 2));
        }

        foreach (int i in (int[])[0, 2, 4, 6])
            Edge(mesh, corners[i], corners[i + 1], detail, step => At(step, step));
        foreach (int i in (int[])[0, 1, 4, 5])
            Edge(mesh, corners[i], corners[i + 2], detail, step => At(detail, step));
        foreach (int i in (int[])[0, 1, 2, 3])
            Edge(mesh, corners[i], corners[i + 4], detail, step => At(step, 0));
    }

    private static void Edge(MeshBuilder mesh, int[] one, int[] other, int detail, Func<int, int> along)
    {
        for (int step = 0; step < detail; step++)
            mesh.Quad(one[along(step)], one[along(step + 1)], other[along(step + 1)], other[along(step)]);
    }
}
