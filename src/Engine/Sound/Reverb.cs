namespace Engine;

/// <summary>The room around a sound: echoes that run in rings of different length, smeared by two all-passes.</summary>
internal static class Reverb
{
    private static readonly int[] ringLengths = [1557, 1617, 1491, 1422, 1277, 1356];
    private static readonly int[] smearLengths = [225, 556];

    /// <param name="wet">How much of the room is heard.</param>
    /// <param name="seconds">How long it rings.</param>
    public static void Apply(Tape tape, float wet, float seconds)
    {
        if (wet <= 0)
            return;

        for (var side = 0; side < 2; side++)
            new Side(side * 23, seconds).Apply(tape.Samples, side, wet, rounds: tape.Loops ? 2 : 1);
    }

    private sealed class Side
    {
        private readonly float[][] rings;
        private readonly float[][] smears;
        private readonly float[] dulled;
        private readonly float[] feedback;

        public Side(int spread, float seconds)
        {
            rings = [.. ringLengths.Select(length => new float[length + spread])];
            smears = [.. smearLengths.Select(length => new float[length + spread])];
            dulled = new float[rings.Length];
            feedback = [.. rings.Select(ring => MathF.Pow(.001f, ring.Length / (seconds * SoundClip.Rate)))];
        }

        // A loop is heard twice: the first round only fills the room with what rings on from its end.
        public void Apply(float[] samples, int side, float wet, int rounds)
        {
            var frame = 0;
            for (var round = 1; round <= rounds; round++)
            {
                for (var i = side; i < samples.Length; i += 2, frame++)
                {
                    var echo = Next(samples[i], frame);
                    if (round == rounds)
                        samples[i] += wet * echo;
                }
            }
        }

        private float Next(float input, int frame)
        {
            var sum = 0f;
            for (var r = 0; r < rings.Length; r++)
            {
                ref var cell = ref rings[r][frame % rings[r].Length];
                sum += cell;
                dulled[r] = cell * .7f + dulled[r] * .3f;
                cell = input * .25f + dulled[r] * feedback[r];
            }

            foreach (var smear in smears)
            {
                ref var cell = ref smear[frame % smear.Length];
                var output = cell - sum * .5f;
                cell = sum + cell * .5f;
                sum = output;
            }

            return sum;
        }
    }
}
