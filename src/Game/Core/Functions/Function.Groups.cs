using System.Diagnostics;

namespace KVX;

/// <summary>Sums, times and lists.</summary>
public static partial class Function
{
    public static class Math
    {
        /// <summary>Rounds halves away from zero.</summary>
        public static float Round(double v, int x) => (float)System.Math.Round(v, x, MidpointRounding.AwayFromZero);

        /// <inheritdoc cref="Round(double, int)"/>
        public static long Round(double v) => (long)System.Math.Round(v, MidpointRounding.AwayFromZero);

        /// <summary>"01:02:05"; hours go on beyond 24.</summary>
        public static string FormatTime(int second) => $"{second / 3600:00}:{second % 3600 / 60:00}:{second % 60:00}";

        /// <summary>Whether a number has a fraction. How many decimals <paramref name="bitVal"/> asks for makes no difference.</summary>
        [PublicAPI]
        public static bool HasDecimalPart(float val, int bitVal)
        {
            int power = (int)System.Math.Pow(10, bitVal);
            return power * MathF.Truncate(val) != power * val;
        }

        public static float Abs(float x) => MathF.Abs(x);

        /// <summary>Of an angle in degrees, to 5 decimals.</summary>
        public static double Sin(double a) => System.Math.Round(System.Math.Sin(a * System.Math.PI / 180), 5);

        /// <inheritdoc cref="Sin"/>
        [PublicAPI]
        public static double Tan(double a) => System.Math.Round(System.Math.Tan(a * System.Math.PI / 180), 5);

        /// <summary>In radians, to 5 decimals; the argument is scaled as if it were an angle in degrees.</summary>
        [PublicAPI]
        public static double Atan(double a) => System.Math.Round(System.Math.Atan(a * System.Math.PI / 180), 5);

        /// <summary>Whether a number is odd and positive.</summary>
        [PublicAPI]
        public static bool IsOdd(int num) => num % 2 == 1;
    }

    public static class String
    {
        public static bool IsEmpty(string? text) => string.IsNullOrEmpty(text);

        [PublicAPI]
        public static string Compose(IEnumerable<string> list, string sign) => string.Join(sign, list);

        [PublicAPI]
        public static string ComposeComma(IEnumerable<string> list) => Compose(list, ",");

        [PublicAPI]
        public static string ComposeVerticalLine(IEnumerable<string> list) => Compose(list, "|");
    }

    /// <summary>A stopwatch that adds up what runs between begin and end.</summary>
    public static class Test
    {
        private static Stopwatch? stopwatch;

        public static void RunTimeBegin() => (stopwatch ??= new Stopwatch()).Start();

        /// <summary>Milliseconds so far.</summary>
        [PublicAPI]
        public static double RunTimeEnd()
        {
            stopwatch?.Stop();
            return stopwatch?.Elapsed.TotalMilliseconds ?? 0;
        }

        [PublicAPI]
        public static void _RunTimeLog(double pMilliseconds)
        {
            double shown = pMilliseconds == 0 && stopwatch != null ? stopwatch.Elapsed.TotalMilliseconds : pMilliseconds;
            Log.Info($"[Run Time: {shown}ms]");
        }
    }
}
