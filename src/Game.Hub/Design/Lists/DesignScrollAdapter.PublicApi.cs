using Engine;
using Gloabal;

namespace Dialog3D;

public abstract partial class DesignScrollAdapter
{
    [PublicAPI]
    public static void TransparentOperateUI(DesignViewHolder holder, bool isOn)
    {
        foreach (var button in new[] { holder.detailButton, holder.useButton }.OfType<Button>())
        {
            var image = button.Get<Image>()!;
            image.Tint = image.Tint.WithAlpha(isOn ? byte.MinValue : byte.MaxValue);
            button.Object.Need("label").ActiveSelf = !isOn;
        }
    }

    [PublicAPI]
    public void PopMessage(string text) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = text });
}
