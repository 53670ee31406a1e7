using System.Numerics;
using Engine;
using KVX;
using Review;

namespace ZodiziHouseScene;

/// <summary>Lets the shop assistant say something in a bubble, by chance on half of the visits to the house.</summary>
public sealed class ShopAssistantWordTool
{
    private const float Popping = 0.6f, Staying = 5;
    private const float HeadOfLf = 50;

    private readonly MainView? mView;
    private SceneObject? mParentRoot;

    private static ResourceManager Records => ResourceManager.Instance;

    public ShopAssistantWordTool(MainView? view)
    {
        mView = view;
        Clear();
    }

    public void Clear()
    {
        mParentRoot ??= mView.Alive()?.Object.Find(MainView.Frame.Middle + "ShopAssistantFrame");
        if (mParentRoot.Alive() is { } root)
            VantorFunction.DestroyChildsImmediate(root);
    }

    /// <summary>Called on each visit. False when nothing is said.</summary>
    public bool RandomWord()
    {
        Clear();
        if (Function.GetRandomNum(1, 100) <= 50)
            return false;

        int day = Records.PlayerData!.day_progress;
        var words = Records.ShopAssistantWordData!.datas.FindAll(row => row.unlockDay <= day);
        return words.Count > 0 && Say(Function.AnyOf(words).word);
    }

    /// <summary>Says certain words, in place of what was said last.</summary>
    public bool Say(string word)
    {
        Clear();
        if (mParentRoot.Alive() is not { } root)
            return false;

        Say(word, root);
        return true;
    }

    public void ShowShopperAssistantWord(bool show) => mParentRoot.Alive()?.ActiveSelf = show;

    public void ShowAnimate(SceneObject bubble)
    {
        bubble.GetOrAdd<Group>().Alpha = 0;
        bubble.FadeTo(1, Popping).Ease(Ease.OutBack);
        bubble.LocalScale = new Vector3(0.01f, 0.01f, 1);
        bubble.ScaleTo(1, Popping).Ease(Ease.OutBack);
    }

    private void Say(string word, SceneObject root)
    {
        var frame = VantorFunction.InstantiatePrefab("Prefabs/ZodiziHouse/ShopAssistantWord")!;
        frame.Name = "Word";
        frame.SetParent(root, keepPlace: false);
        frame.LocalPosition = new Vector3(0, Records.UserData!.sex == 0 ? HeadOfLf : 0, 0);

        var one = frame.Need("w1");
        var two = frame.Need("w2");
        var line = one.Need("text");
        bool isShort = DialogueScrollTool.CheckSingleLineText(line, word) < 2;
        if (isShort)
            DialogueScrollTool.SetSingleFitableWidth(line, one);
        else
            two.Write("text", word);

        one.ActiveSelf = isShort;
        two.ActiveSelf = !isShort;
        ShowAnimate(isShort ? one : two);
        DelayDelete(frame);
    }

    // Removes the words after some seconds. By then the house may be closed, or other words may have replaced them.
    private void DelayDelete(SceneObject frame) => VantorFunction.WaitThread(Staying, () =>
    {
        if (!frame.IsDestroyed)
            Clear();
    });
}
