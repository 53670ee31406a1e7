using System.Numerics;
using Engine;

namespace MiniGames.Merge;

/// <summary>Keeps the icon "jiabei" to the left of the centred text "Text", however long that grows.</summary>
public abstract class IconBesideText : Component
{
    private const float Gap = 30;

    private SceneObject jinbei = null!;
    private Text ttext = null!;
    private string? measured;

    protected override void Started()
    {
        jinbei = Object.Need("jiabei");
        ttext = Object.Need<Text>("Text");
    }

    protected override void Tick()
    {
        if (ttext.Text == measured)
            return;

        measured = ttext.Text;
        jinbei.LocalPosition = new Vector3(ttext.Object.LocalPosition.X - (ttext.PreferredWidth / 2) - Gap, jinbei.LocalPosition.Y, 0);
    }
}
