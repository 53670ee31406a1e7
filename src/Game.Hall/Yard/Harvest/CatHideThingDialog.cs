/*
 * Parses a "kind,id,count" text, hands that thing to the player and shows its name, count and
 * picture. InitData has to fill the three fields before OnDialogStart reads them. OnDialogStart
 * calls Give first, since the Ware it returns supplies both the name and the picture.
 */
using System.Numerics;
using ClientDefine;
using Engine;
using QVFW;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Gives the player something that a cat had hidden, and shows it.</summary>
    public sealed class CatHideThingDialog : Zodizi.BaseDialog
    {
        private CatHideType kind;
        private string id = "";
        private int count;

        /// <param name="pHideThing">"kind,id,count"</param>
        public void InitData(string pHideThing)
        {
            // Parts after the third are ignored. With fewer than three, the fields keep what they
            // had: at first an empty id and a count of 0.
            if (ThisFunction.SplitComma(pHideThing) is [var type, var thing, var number, ..])
            {
                kind = (CatHideType)Cell.Number(type);
                id = thing;
                count = Cell.Number(number);
            }
        }

        protected override void OnDialogStart()
        {
            Object.Need<Button>("ok").AddClickMethod(Dismiss);
            var ware = Give();
            Object.Write("word", $"{ware?.NameOf(id)} 被发现啦！");
            Object.Write("thing_num", $"x{count}");

            var thing = Object.Need<Image>("thing");
            thing.Picture = ware?.PictureOf(id);
            // A kind without a Ware, or a thing without a picture, hides the image instead of
            // leaving an empty one.
            thing.Object.ActiveSelf = thing.Picture != null;
            // The pictures of all kinds fill the same square, so one size serves them. Only a bait's is small in it.
            thing.Object.LocalScale = new Vector3(kind == CatHideType.FishFood ? 1.2f : 1);
            AnimPickUp(thing.Object);
        }

        /// <summary>
        /// Grows relative to the current scale, so the scale must be set before this runs: bait
        /// goes from 1.2 to 1.8, the others from 1 to 1.5.
        /// </summary>
        private static void AnimPickUp(SceneObject thing) => thing.ScaleTo(thing.LocalScale * 1.5f, 1.2f).Ease(Ease.InOutQuad);

        private Ware? Give()
        {
            // A collection goes through the store and not through Ware.Give, so count has no
            // effect on what is given here. The achievement check comes after the purchase so that
            // it can see the new piece.
            if (kind == CatHideType.Collection)
            {
                GameStore.BuyCollection(id, pAutoSave: true);
                GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Collection);
                return Ware.Collection;
            }

            var ware = kind switch
            {
                CatHideType.FishFood => Ware.Bait,
                CatHideType.Seed => Ware.Seed,
                CatHideType.PowerBottle => Ware.Bottle,
                CatHideType.Shit => Ware.Manure,
                _ => null,
            };
            ware?.Give(id, count);
            return ware;
        }
    }
}

public static class CatHideThingDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CatHideThingDialog ShowCatHideThingDialog() =>
            dialogs._NewDialog<Review.CatHideThingDialog>("Prefabs/Yard/CatHideThingUI");
    }
}
