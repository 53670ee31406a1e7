using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The materials that can raise a dish's level.</summary>
public sealed class FoodMaterialsScrollAdapter : Adapter<FoodUpgradeMaterialsViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var material = dataList![position];
        itemView.Name = $"item{position}";
        itemView.Need<Image>("img").Picture = material.imgSprite;
        itemView.Need<Text>("name").Text = material.name;
        itemView.Need<Text>("exp").Text = $"经验{material.exp}";
        itemView.Need<Text>("count/Text").Text = $"{material.count}";
        itemView.Need("double").ActiveSelf = material.isDouble;
        itemView.Get<Group>()!.Alpha = material.count > 0 ? 1 : 0.5f;
        SetRedPoint(itemView.Need("count").Rect!, material.count);

        // Listens to the button itself, without the guard against quick taps: five quick taps fill the five slots.
        var clicked = itemView.Need<Button>("touchArea").Clicked;
        clicked.Clear();
        clicked.Add(() =>
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
            SendCommand(Define.Notify.FoodUpgrade_ClickMaterials, material);
        });
        return itemView;
    }

    /// <summary>Writes the number on the badge, which grows to the left with each digit.</summary>
    private static void SetRedPoint(Rect badge, int count)
    {
        int moreDigits = Math.Clamp($"{count}".Length - 2, 0, 4);
        badge.SetWidth(60 + (20 * moreDigits));
        badge.Offset = badge.Offset with { X = 66 - (10 * moreDigits) };
    }
}
