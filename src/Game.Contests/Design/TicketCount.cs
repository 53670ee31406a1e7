using Dialog3D;
using Engine;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>The number of the player's tickets. It changes while a screen is open, as prizes can hold tickets.</summary>
internal sealed class TicketCount
{
    private int? shown;

    /// <param name="path">The button that shows the number.</param>
    public void Follow(RareviZudiriMatchData? data, SceneObject form, string path)
    {
        if (data == null || data.designTicket == shown)
            return;

        shown = data.designTicket;
        form.Write(path + "/Text", MoneyCostOutput.ToText(data.designTicket));
    }
}
