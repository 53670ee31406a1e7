using System.Collections;
using System.Numerics;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>The reward box of most features. It stays until the player closes it.</summary>
public sealed class GetRewardUIForm : RewardForm<GetRewardUIFormMediator>
{
    private const float FirstSeenAfter = 0.1f;

    public Button closeButton { get; private set; } = null!;

    public SceneObject heading => Object.Need("UI/band/heading");

    /// <summary>Says above the box where the rewards come from.</summary>
    public Text note { get; set; } = null!;

    /// <summary>A new cat as wide as the box, above all other rewards.</summary>
    public SceneObject newcomer { get; set; } = null!;

    protected override float Room => newcomer.ActiveSelf ? 2 : base.Room;

    /// <summary>Makes room for the newcomer.</summary>
    /// <param name="isAlone">No other rewards lie below, so it takes their row as well.</param>
    public void Welcome(RewardViewInfo cat, bool isAlone)
    {
        newcomer.ActiveSelf = true;
        grid.Object.ActiveSelf = !isAlone;
        float longer = newcomer.Rect!.Height - (isAlone ? grid.Object.Rect!.Height : 0);
        ground.Rect!.SetHeight(ground.Rect.Height + longer);
        grid.Object.Rect!.Offset -= new Vector2(0, longer / 2);
        below!.Rect!.Offset -= new Vector2(0, longer / 2);

        var about = Rule.GetGoodsDetailInfo((int)GoodsBigType.Cat, cat.id);
        newcomer.Need<Text>("name").Text = about.name;
        newcomer.Need<Text>("words").Text = about.description;
        newcomer.Need<Image>("quality").Picture = Rule.LoadQualitySprite($"{about.quality}");
        Run(Greet(newcomer.Need<Image>("cat"), cat.id));
    }

    protected override float SizeOf(int count) => newcomer.ActiveSelf ? 1 : base.SizeOf(count);

    protected override void OnDialogStart()
    {
        closeButton = Object.Need<Button>("UI/closeButton");

        // Many a box is opened in a row, so it brings a lighter shade of its own.
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
    }

    /// <summary>The cat hops in, says hello and goes on waving.</summary>
    private static IEnumerator Greet(Image figure, string id)
    {
        const float HopsIn = 0.5f, Waves = 0.7f;
        string[] poses = ["Cat/Waving/" + id, "Cat/Cheering/" + id];
        figure.Source = poses[0];
        figure.Object.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(FirstSeenAfter);
        figure.Object.ScaleTo(1, HopsIn).Ease(Ease.OutBack);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Cat_Calls1);

        for (int pose = 0; ; pose++)
        {
            figure.Source = poses[pose % poses.Length];
            yield return Wait.Seconds(Waves);
        }
    }
}
