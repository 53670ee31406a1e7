namespace KVX;

public static partial class Function
{
    public static partial class Math
    {
        /// <summary>Whether a number has a fraction. How many decimals <paramref name="bitVal"/> asks for makes no difference.</summary>
        [PublicAPI]
        public static bool HasDecimalPart(float val, int bitVal)
        {
            int power = (int)System.Math.Pow(10, bitVal);
            return power * MathF.Truncate(val) != power * val;
        }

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

    public static partial class String
    {
        [PublicAPI]
        public static string Compose(IEnumerable<string> list, string sign) => string.Join(sign, list);

        [PublicAPI]
        public static string ComposeComma(IEnumerable<string> list) => Compose(list, ",");

        [PublicAPI]
        public static string ComposeVerticalLine(IEnumerable<string> list) => Compose(list, "|");
    }

    public static partial class Test
    {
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
