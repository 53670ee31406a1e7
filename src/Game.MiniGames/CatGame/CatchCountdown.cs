using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>The number over the tank: the seconds until the next of the cats in it counts as caught.</summary>
public sealed class CatchCountdown : Component
{
    private static readonly string[] numbers = ["", "1", "2", "3"];

    private WorldText Label => field ??= Get<WorldText>()!;

    protected override void LateTick()
    {
        int least = 0;
        foreach (var cat in Main.Instance.CurrentLevel?.Cats ?? [])
        {
            if (cat.SecondsToCatch is > 0 and var seconds && (least == 0 || seconds < least))
                least = seconds;
        }

        if (Label.Text == numbers[least])
            return;

        Label.Text = numbers[least];
        if (least > 0)
            Object.ScaleTo(1, 0.25f).From(new Vector3(1.5f, 1.5f, 1)).Ease(Ease.OutBack);
    }
}
