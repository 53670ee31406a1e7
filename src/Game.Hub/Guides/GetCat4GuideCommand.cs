using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Starts the guide to the first cat, if it is due.</summary>
[PublicAPI]
public sealed class GetCat4GuideCommand : LoggedCommand
{
    protected override void Run(INotification notification) => Davo3V4GuideCommand.StartGuide(GuideCommand.CheckGuide(GuideType.GetCat));

    /// <summary>Lets the cafe behave as the guide to the first cat needs it.</summary>
    public void BeginGame4Guide() => MainView.sceneViewHolder.cafe?.guiding = GuideType.GetCat;
}
