/*
 * Celebrates a new dish with its picture, a caption, two turning lights and a gently moving icon.
 * The caller opens it through ShowCookingResultDialog and then passes the pan's content to
 * SetData.
 */
using System.Numerics;
using Engine;

namespace Review
{
    /// <summary>Shows a dish that was cooked for the first time.</summary>
    public sealed class CookingResultDialog : ShowcaseDialog
    {
        /// <summary>Has no effect here. The popup for keepsakes has the same switch.</summary>
        public bool ShowGoldCoin { get; set; } = true;

        /// <summary>
        /// Foodstuff.In decides what is shown: a snack if foodCount2 is not 0, otherwise cat food.
        /// Pass a copy if the pan itself is cleared, as Stove.TakeDish does.
        /// </summary>
        public void SetData(ClientDefine.Store.CatPanOwnedInfo pan)
        {
            var dish = Foodstuff.In(pan);
            Present(dish.Ware, dish.Id, "制作出了全新料理");
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_ok");

        protected override void OnDialogStart()
        {
            foreach (var light in new[] { Light1, Light2 })
            {
                Swing(light.ScaleTo(1.3f, 1));
                Spin(light);
            }

            Swing(Icon.TurnTo(new Vector3(0, 0, -5), 2));
            Swing(Icon.ScaleTo(1.1f, 1));
        }
    }
}

public static class CookingResultDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CookingResultDialog ShowCookingResultDialog() =>
            dialogs._NewDialog_TopMode<Review.CookingResultDialog>("Prefabs/Yard/Cooking/CookingResultUI");
    }
}
