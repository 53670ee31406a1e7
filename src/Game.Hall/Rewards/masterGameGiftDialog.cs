/*
 * Turns reward strings into cells of a dialog, and the occasion passed to InitData decides how.
 * InitData writes the caption, picks the button's image and has AddGiftList fill the shelf, where
 * Read parses each string in the notation of that occasion. A callback set with
 * SetOnMasterWinClose runs once the button is clicked.
 */
using System.Numerics;
using Engine;

namespace Review
{
    /// <summary>The occasions on which a list of gifts is shown. Each has its own caption and its own notation for rewards.</summary>
    internal static class GiftList
    {
        /// <summary>
        /// These numbers key the captions and the cases in Read. A new occasion needs a caption,
        /// and a case in Read unless its rewards are in the mail notation.
        /// </summary>
        public const int NewGrade = 0, Challenge = 1, Advert = 2, Toy = 3, DayGoods = 4,
            Exchanged = 5, FromFriends = 6, Lesson = 7, OfTheDay = 8, Taken = 9;
    }

    /// <summary>Lists the gifts that the player was just given. The dialog itself gives nothing.</summary>
    public sealed class masterGameGiftDialog : Zodizi.BaseDialog
    {
        /// <summary>
        /// Added both to the glow and to the icon's scale, which swings between 1 and 1.1.
        /// </summary>
        private const float Pulse = 0.1f;
        private const float UseHeight = 76;

        private static readonly Dictionary<int, string> captions = new()
        {
            [GiftList.NewGrade] = "段位升级奖励",
            [GiftList.Challenge] = "恭喜您通过了挑战关",
            [GiftList.Advert] = "意外获得了奖励",
            [GiftList.Toy] = "获得了奖励",
            [GiftList.DayGoods] = "获得了奖励",
            [GiftList.Exchanged] = "兑换成功",
            [GiftList.FromFriends] = "获得好友赠送体力",
            [GiftList.Lesson] = "恭喜您闯关成功",
            [GiftList.OfTheDay] = "领取成功",
            [GiftList.Taken] = "领取成功",
        };

        /// <summary>
        /// Looked up at the click, so it can be set after OnDialogAwake. A second callback replaces
        /// the first.
        /// </summary>
        private CallOnMasterWinClose? closed;

        public delegate void CallOnMasterWinClose();

        public RewardShelf giftContent { get; set; } = null!;

        public Button btnClose { get; set; } = null!;

        /// <param name="type">One of <see cref="GiftList"/>.</param>
        public void InitData(string[] gifts, int type)
        {
            // An unlisted type keeps the text that the prefab has.
            if (captions.TryGetValue(type, out string? caption))
                Object.Write("bgPanel/bg/word", caption);

            bool isAnswer = type is GiftList.Exchanged or GiftList.FromFriends or GiftList.OfTheDay or GiftList.Taken;
            btnClose.Object.Need("Image").ActiveSelf = !isAnswer;
            btnClose.Object.Need("Image1").ActiveSelf = isAnswer;
            AddGiftList(gifts, type);
            // The card has room for one line of use, so a day with several gifts shows none.
            if (type == GiftList.DayGoods && gifts is [var only])
                TellUse(Read(only, type).Use);
        }

        private void AddGiftList(string[] gifts, int type)
        {
            // The gift of the day glows weakest, even when alone: 0.2 to 0.3, against 1 to 1.1 for
            // another single gift and 0.8 to 0.9 for several.
            float glow = type == GiftList.OfTheDay ? 0.2f
                : gifts.Length == 1 ? 1
                : 0.8f;
            // Fill makes one cell per string, in order, so a string that can't be read still takes
            // up a cell.
            foreach (var (cell, text) in giftContent.Fill(gifts.Length).Zip(gifts))
            {
                var gift = Read(text, type);
                AddGiftItem(cell, gift);

                // The player knows other gifts by their pictures. A toy is often the first of its kind, and a day brings its gift unasked.
                cell.Need("name").ActiveSelf = type is GiftList.Toy or GiftList.DayGoods;
                cell.Write("name", type == GiftList.DayGoods ? $"今天的礼物：{gift.Name}" : gift.Name);
                cell.Need("guang1").ActiveSelf = type != GiftList.OfTheDay;
                cell.Need("guang").Shine(glow, glow + Pulse);
                cell.Need("guang1").Shine(glow, glow + Pulse);
            }
        }

        private void TellUse(string use)
        {
            // Money and other things without a use leave the card as it is.
            if (use.Length == 0)
                return;

            var card = Object.Need("bgPanel").Rect!;
            // Grows from the present height, so each call with a text adds another 76.
            card.SetHeight(card.Height + UseHeight);
            Object.Need("bgPanel/use").ActiveSelf = true;
            Object.Write("bgPanel/use", use);
        }

        /// <summary>Sets what runs when the player has closed the list.</summary>
        public void SetOnMasterWinClose(CallOnMasterWinClose callback) => closed = callback;

        protected override void OnDialogAwake()
        {
            DisableEsc();
            btnClose.AddClickMethod(() =>
            {
                Dismiss();
                closed?.Invoke();
            }, system: false, SoundAudioEnum.Dialog_CloseSound);
        }

        /// <summary>
        /// With "1_50", a challenge gives 50 coins, while the mail notation takes 1 as a row of its
        /// table and 50 as the count.
        /// </summary>
        private static Reward Read(string text, int type) => type switch
        {
            GiftList.NewGrade or GiftList.Challenge => Reward.OfMasterChallenge(text),
            GiftList.Advert => Reward.OfAdvert(text),
            GiftList.Toy => Reward.OfToy(text),
            GiftList.DayGoods => Reward.OfDayGoods(text),
            _ => Reward.OfMail(text),
        };

        private static void AddGiftItem(SceneObject cell, Reward reward)
        {
            var icon = cell.Need<Image>("Image");
            // An unknown kind has no picture, and the cell then keeps its template's image.
            if (reward.Picture is { } picture)
                icon.Picture = picture;

            cell.Write("Text", reward.Amount("x"));
            icon.Object.ScaleTo(1 + Pulse, 1).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
            icon.Object.TurnTo(new Vector3(0, 0, -5), 2).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        }
    }
}

public static class MasterGameGiftDialogEntry
{
    extension(DialogManager dialogs)
    {
        // The dialog comes back without gifts; the caller fills it with InitData.
        public Review.masterGameGiftDialog ShowMasterGameGiftDialog() =>
            dialogs._NewDialog<Review.masterGameGiftDialog>("Prefabs/MasterGame/masterGameGiftDialog");
    }
}
