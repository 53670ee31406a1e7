/*
 * Seeds a fixed cat keeper before each test of a derived class and gives those tests their shared
 * ways to fetch an owned cat, give it a wish, and tap or drag on a popup.
 */
using System.Numerics;
using ClientDefine;
using Engine;
using Zodizi;

namespace Game.Tests.Hall;

/// <summary>A player on day 40 with 12800 coins, 96 stars and six cats.</summary>
public abstract class CatStage : PopupStage
{
    protected CatStage() => Gallery.CatSamples.Keeper();

    protected static Store.CatOwnedInfo Cat(string id) => GameRule.Cat.GetOwnedCat(id)!;

    protected static void Say(string catId, CatInteractType kind) =>
        Cat(catId).interactId = Records.CatInteractWordData!.datas.Find(row => row.interactType == kind)!.id;

    /// <summary>Taps where a text stands.</summary>
    protected void TapOn(BaseDialog popup, string words)
    {
        // Half a second passes before the tap; a test that needs an earlier one calls TapNow with
        // Find itself.
        World.Advance(0.5);
        TapNow(Find(popup, words));
    }

    protected static SceneObject Find(BaseDialog popup, string words) =>
        popup.Object.GetAllBelow<Text>(hidden: false).First(text => text.Text == words).Object;

    protected void Drag(SceneObject from, Vector2 way, int ticks) => World.Drag(World.DrawOrder.CenterOnScreen(from)!.Value, way, ticks);
}
