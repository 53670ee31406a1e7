using Engine;
using Gloabal;
using KVX;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>The pictures that the player can choose from. Locked ones are pale.</summary>
public sealed class HeadScrollAdapter : Adapter<HeadViewInfo>
{
    private static readonly SKColor faded = SKColors.White.WithAlpha(0x60);
    private static readonly HeadFit fit = new(Badge: (.6f, -35), Cat: (.64f, -32), Person: (.78f, -52));

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var head = dataList![position];
        var cell = itemView.Holder<ViewHolder>();
        fit.Show(cell.img, head.headId);
        cell.img.Tint = head.isUnlock ? SKColors.White : faded;
        cell.currentIcon.Object.ActiveSelf = head.isCurrent;
        cell.selectedIcon.Object.ActiveSelf = head.isSelect;
        cell.lockIcon.Object.ActiveSelf = !head.isUnlock;
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () =>
        {
            Engine.Log.Info($"Click:{position}");
            if (head.isUnlock)
                SendCommand(Define.Notify.SelectHeadInfo_Init, head.headId);
        }, SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    public sealed class ViewHolder : Component
    {
        public Image img { get; set; } = null!;

        public Image currentIcon { get; set; } = null!;

        public Image selectedIcon { get; set; } = null!;

        public Image lockIcon { get; set; } = null!;
    }
}
