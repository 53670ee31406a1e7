using System.Diagnostics;

namespace KVX;

/// <summary>Sums, times and lists.</summary>
public static partial class Function
{
    public static partial class Math
    {
        /// <summary>Rounds halves away from zero.</summary>
        public static float Round(double v, int x) => (float)System.Math.Round(v, x, MidpointRounding.AwayFromZero);

        /// <inheritdoc cref="Round(double, int)"/>
        public static long Round(double v) => (long)System.Math.Round(v, MidpointRounding.AwayFromZero);

        /// <summary>"01:02:05"; hours go on beyond 24.</summary>
        public static string FormatTime(int second) => $"{second / 3600:00}:{second % 3600 / 60:00}:{second % 60:00}";

        public static float Abs(float x) => MathF.Abs(x);

        /// <summary>Of an angle in degrees, to 5 decimals.</summary>
        public static double Sin(double a) => System.Math.Round(System.Math.Sin(a * System.Math.PI / 180), 5);
    }

    public static partial class String
    {
        public static bool IsEmpty(string? text) => string.IsNullOrEmpty(text);
    }

    /// <summary>A stopwatch that adds up what runs between begin and end.</summary>
    public static partial class Test
    {
        private static Stopwatch? stopwatch;

        public static void RunTimeBegin() => (stopwatch ??= new Stopwatch()).Start();
    }
}
