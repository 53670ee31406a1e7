using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// The room around a sound. First its walls answer, each side from other places; then echoes run in eight rings of different length,
/// which feed each other until nobody can tell them apart.
/// </summary>
internal static class Reverb
{
    /// <param name="wet">How much of the room is heard.</param>
    /// <param name="seconds">How long it rings.</param>
    public static void Apply(Tape tape, float wet, float seconds)
    {
        if (wet > 0)
            new Room(seconds).Apply(tape.Samples, wet, rounds: tape.Loops ? 2 : 1);
    }

    /// <summary>How long the room is heard after the last sound. A soft echo is gone sooner than it takes to ring out.</summary>
    public static float Tail(float wet, float seconds) => wet > 0 ? seconds * Math.Max(0, 1 + MathF.Log10(wet) / 3) : 0;

    private sealed class Room
    {
        private const int Rings = 8;

        /// <summary>A power of two above the longest ring.</summary>
        private const int Memory = 4096;

        /// <summary>How much of the high tones the air leaves at each turn.</summary>
        private const float Clear = .65f;

        private static readonly int[] ringLengths = [1423, 1601, 1777, 1949, 2131, 2287, 2459, 2633];

        private readonly float[] heard = new float[Memory * 2];
        private readonly float[] rings = new float[Memory * Rings];
        private readonly Vector256<float> feedback;
        private Vector256<float> dulled;

        public Room(float seconds) =>
            feedback = Vector256.Create([.. ringLengths.Select(length => MathF.Pow(.001f, length / (seconds * SoundClip.Rate)))]);

        // A loop is heard twice: the first round only fills the room with what rings on from its end.
        public void Apply(float[] samples, float wet, int rounds)
        {
            int frame = 0;
            for (int round = 1; round <= rounds; round++)
            {
                for (int i = 0; i < samples.Length; i += 2, frame++)
                {
                    var (left, right) = Next(samples[i], samples[i + 1], frame);
                    if (round < rounds)
                        continue;

                    samples[i] += wet * left;
                    samples[i + 1] += wet * right;
                }
            }
        }

        private (float Left, float Right) Next(float left, float right, int frame)
        {
            heard[frame % Memory * 2] = left;
            heard[frame % Memory * 2 + 1] = right;

            // The second answer comes from across the room.
            float nearLeft = .6f * Heard(frame - 331, 0) - .5f * Heard(frame - 743, 1) + .4f * Heard(frame - 1187, 0);
            float nearRight = .6f * Heard(frame - 409, 1) - .5f * Heard(frame - 661, 0) + .4f * Heard(frame - 1301, 1);

            var returning = Vector256.Create(
                Ring(frame, 0), Ring(frame, 1), Ring(frame, 2), Ring(frame, 3),
                Ring(frame, 4), Ring(frame, 5), Ring(frame, 6), Ring(frame, 7));
            dulled = returning * Clear + dulled * (1 - Clear);
            var echoes = dulled * feedback;

            // Even rings are heard on the left and odd ones on the right, every other one upside down.
            var sides = echoes.GetLower() + echoes.GetUpper();
            var others = Vector128.Shuffle(sides, Vector128.Create(2, 3, 0, 1));
            var sums = sides + others;
            var heardOnSides = sides - others;

            // Each ring gets something of all others, and new sound from its own side.
            var shared = Vector256.Create((sums[0] + sums[1]) * (2f / Rings));
            var entering = Vector256.Create(Vector128.Create(nearLeft, nearRight, nearLeft, nearRight)) * .7f;
            (echoes - shared + entering).CopyTo(rings, frame % Memory * Rings);
            return (nearLeft + heardOnSides[0], nearRight + heardOnSides[1]);
        }

        private float Heard(int frame, int side) => heard[(frame & (Memory - 1)) * 2 + side];

        private float Ring(int frame, int ring) => rings[((frame - ringLengths[ring]) & (Memory - 1)) * Rings + ring];
    }
}
