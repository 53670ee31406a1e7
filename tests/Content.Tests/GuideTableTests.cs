using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

public sealed class GuideTableTests
{
    /// <summary>An action that isn't there would stop the player in the middle of a guide.</summary>
    [Fact]
    public void Every_action_of_a_guide_exists()
    {
        Modules.GameModule.LoadAll();
        using var stage = new PlayerStage();
        int actions = 0;
        foreach (var guide in Enum.GetValues<GuideType>()
            .Where(guide => stage.World.Content.Find(GuideConfig.StepsOf(guide), ContentKind.Text) != null))
        {
            foreach (var step in new GuideDataProxy().StepsOf(guide))
            {
                foreach (string action in new[] { step.start, step.click, step.skip }.Where(action => action.Length > 0))
                {
                    string[] parts = action.Split(':', 3);
                    int texts = parts.Length > 2 ? parts[2].Split(',').Length : 0;
                    var methods = MethodHelper.GetClassMethod(parts[0])?.GetMethods() ?? [];
                    Assert.True(
                        Array.Exists(methods, method => method.Name == parts[1] && method.GetParameters().Length == texts),
                        $"{guide}: {action}");
                    actions++;
                }
            }
        }

        Assert.NotEqual(0, actions);
    }
}
