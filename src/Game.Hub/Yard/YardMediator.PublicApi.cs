using System.Numerics;
using KVX.Rule;

namespace Davo3VScene;

public sealed partial class YardMediator
{
    [PublicAPI]
    public void PopupRateAppDialog()
    {
        if (Yard.IsNeedRateApp())
            OpenDialog("RateAppDialog");
    }

    /// <summary>Shows a small bubble after some seconds. A long wait is announced by a sound.</summary>
    [PublicAPI]
    public void ShowSmallToast(string text, Vector3 position, bool useWorldPosition, float delay)
    {
        const float Life = 2, SoundAhead = 0.8f;
        if (delay > Life)
            view!.After(delay - SoundAhead, () => Audio.PlaySoundAsync(SoundAudioEnum.Yard_Enter_Bag));

        view!.After(delay, () =>
        {
            var bubble = view.World.Templates.Make("Prefabs/Common/BubbleTip_Small", view.Object);
            bubble.Position = useWorldPosition ? position : view.Object.ToWorld(position);
            bubble.Get<BubbleSmallTip>()!.SetText(text, Life);
        });
    }
}
