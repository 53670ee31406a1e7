/*
 * Converts vectors between System.Numerics and the solver's own type, X to X and Y to Y, unscaled.
 */
using System.Numerics;
using SolverVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Engine;

internal static class SolverTypes
{
    public static SolverVector ToSolver(this Vector2 v) => new(v.X, v.Y);

    public static Vector2 ToNumerics(this SolverVector v) => new(v.X, v.Y);
}
