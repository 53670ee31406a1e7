/*
 * Lets the player pick one of two keepers and stores the pick as the sex in the user data.
 * OnDialogAwake wires both portraits to Choose and leaves btn_ok disabled, so Confirm follows a
 * choice. The extension at the end opens the dialog from its prefab.
 */
using Engine;
using KVX;
using SkiaSharp;

namespace Review
{
    /// <summary>Lets a new player choose a keeper. It can't be closed without a choice.</summary>
    public sealed class SelectMasterDialog : Zodizi.BaseDialog
    {
        private const float Changing = 0.2f, Big = 1.1f, Small = 0.9f, Pale = 0.55f;

        private static readonly SKColor grey = new(153, 153, 153);

        private static readonly (string Button, string Panel, string Role, int Sex)[] masters =
            [("leftBtn", "leftBtn/leftPanel", "C02", 1), ("rightBtn", "rightBtn/rightPanel", "C01", 0)];

        /// <summary>
        /// Stays -1 until Choose runs. Confirm doesn't check for it, but relies on btn_ok being
        /// enabled nowhere else than in Choose.
        /// </summary>
        private int sex = -1;

        private Button btn_ok => Object.Need<Button>("btn_ok");

        protected override void OnDialogAwake()
        {
            DisableEsc();
            foreach (var master in masters)
            {
                Object.Need<Text>(master.Panel + "/name").Text = ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS[master.Role];
                Object.Need<Button>(master.Button).AddClickMethod(() => Choose(master.Sex));
            }

            btn_ok.Interactive = false;
            btn_ok.AddClickMethod(Confirm);
        }

        private void Choose(int chosen)
        {
            sex = chosen;
            btn_ok.Interactive = true;

            // Both panels are animated on each choice, so that a change of mind also undoes the
            // earlier highlight: the panel left behind shrinks from 1.1 to 0.9, turns grey and
            // loses its frame.
            foreach (var master in masters)
            {
                var panel = Object.Need(master.Panel);
                bool isChosen = master.Sex == sex;
                panel.ScaleTo(isChosen ? Big : Small, Changing).Ease(Ease.InOutCirc);
                panel.FadeTo(isChosen ? 1 : Pale, Changing);
                panel.Need<Image>("bg/img").TintTo(isChosen ? SKColors.White : grey, Changing).Ease(Ease.InOutCirc);
                panel.Need("bg/Image").ActiveSelf = isChosen;
            }
        }

        private void Confirm()
        {
            var user = ResourceManager.Instance.UserData!;
            user.sex = sex;
            ClientDefineFunction.Save(user);
            Dismiss();
        }
    }
}

public static class SelectMasterDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.SelectMasterDialog ShowSelectMasterDialog() =>
            dialogs._NewDialog<Review.SelectMasterDialog>("Prefabs/ZodiziHouse/SelectMasterUI");
    }
}
