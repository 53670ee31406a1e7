using Engine;
using KVX;

/// <summary>Shows the catches in the prototype of the fishing game.</summary>
public sealed class Fishs : Component
{
    private const int Kinds = 9;

    /// <summary>The pictures of the fish by kind, from 1 to 9. The picture at 0 isn't a fish.</summary>
    public string[] fishs { get; set; } = [];

    public SceneObject fishsBox { get; set; } = null!;

    public SceneObject fishsNetBox { get; set; } = null!;

    public SceneObject fishsPrice { get; set; } = null!;

    public SceneObject powerSlot { get; set; } = null!;

    /// <summary>The places for the net's catches.</summary>
    public SceneObject[] fishsNet5 { get; set; } = [];

    /// <summary>The number of the picture that hangs on the line after a catch.</summary>
    public int getFish { get; set; }

    private PowerSlot Game => powerSlot.Get<PowerSlot>()!;

    public void GetFish()
    {
        fishsBox.ActiveSelf = true;
        fishsBox.FindDeep("Fish")!.Get<Image>()!.Source = fishs[Function.GetRandomNum(1, Kinds)];
    }

    public void GetNetFish()
    {
        fishsNetBox.ActiveSelf = true;
        foreach (var (place, slot) in fishsNet5.Index())
        {
            bool isFilled = place < Game.fishsTypeNet.Count;
            slot.ActiveSelf = isFilled;
            if (isFilled)
                slot.Get<Image>()!.Source = fishs[Game.fishsTypeNet[place]];
        }
    }

    public void ClickToFishs()
    {
        fishsBox.ActiveSelf = false;
        Game.canFish = Game.canNet = true;
    }

    public void ClickToNetFishs()
    {
        fishsNetBox.ActiveSelf = false;
        Game.canFish = Game.canNet = true;
        Game.NetOver();
    }

    public void ClickToFishPrice() => fishsPrice.ActiveSelf = true;

    public void ClickToFinishFishPrice() => fishsPrice.ActiveSelf = false;

    protected override void Started() => fishsBox.ActiveSelf = fishsNetBox.ActiveSelf = false;
}
