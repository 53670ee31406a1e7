/*
 * Shows a cat's line in random letters and, with a translator, turns them into words and offers
 * answers. InitData finds the cat and its line and has to run before OnDialogStart, which fills
 * the panel and calls CheckTranslate. That offers a single button to close, or waits for
 * TranslateEffect to end and then calls SetAnswerButton. A click on an answer goes to Answer,
 * which closes the dialog, after a pause if the cat asked a question. The testers' mode shares
 * cat, line and answers, and runs CheckTranslate again for each line.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>
    /// A cat says something in its own language. For players who own a translator its letters turn into words, and then they can answer.
    /// </summary>
    public sealed partial class CatInteractDialog : Zodizi.BaseDialog
    {
        private const int RightAnswerLiking = 3;

        // The smallest size of the swinging card: below it, the card would turn inside out. The card becomes visible in the middle of the
        // swing.
        private const float Small = 0.2f, SwingHalf = 0.45f;

        /// <summary>
        /// The buttons offered for the present line. Answer locks them together, and TestWord
        /// resets and forgets them before the next line.
        /// </summary>
        private readonly List<Button> answers = [];
        private Store.CatOwnedInfo? cat;
        /// <summary>
        /// Starts as an empty line rather than null, so that IsQuestion can be read on closing even
        /// if InitData found nothing.
        /// </summary>
        private CatInteractWordProperty line = new();
        /// <summary>
        /// True from the start of a translation until the effect reports its end. OnDialogDestroy
        /// uses it to tell whether the sound has to be stopped.
        /// </summary>
        private bool isTranslating;

        private static ResourceManager Records => ResourceManager.Instance;
        private static AudioManager Audio => AudioManager.Instance;

        /// <summary>The answers that the player can give to a cat: a single one, or the right one among wrong ones.</summary>
        public enum AnswerType { Right = 1, Right1, Wrong1, Wrong2 }

        private static bool HasTranslator => !string.IsNullOrEmpty(Records.PlayerData!.bag.ownedCatTranslator);

        private bool IsQuestion => line.interactType == CatInteractType.AskQuestion;

        private catpanel Panel => Object.Need<catpanel>("catPanel");

        /// <summary>
        /// Looked up at each use, as the testers' mode destroys the CatWord frame and puts a new
        /// one in its place.
        /// </summary>
        private SceneObject TranslateIcon => Object.Need("CatWordPanel/CatWord/icon");

        protected override void OnDialogAwake()
        {
            if (!QVFW.SysConfig.CheatOn)
                DisableEsc();
        }

        /// <summary>
        /// Failures are only logged here. Without a cat, OnDialogStart closes the dialog; without a
        /// row, the empty line stays and the dialog still opens.
        /// </summary>
        public void InitData(string pCatId)
        {
            cat = GameRule.Cat.GetOwnedCat(pCatId);
            if (cat == null)
                Log.Error($"CatInteractDialog init cat id is error CatId:{pCatId}");
            else if (GameRule.Cat.GetInteractWord(cat) is { } row)
                line = row;
            else
                Log.Error($"CatInteractDialog init interact Id is error interactId:{cat.interactId}");
        }

        protected override void OnDialogStart()
        {
            if (cat == null)
            {
                Dismiss();
                return;
            }

            Panel.init(QVFW.Cell.Number(cat.id), (int)DialogLayer);
            Object.Write("name/Text", GameRule.Cat.GetCatName(cat.id));

            if (debugCatDialog)
            {
                // Has to come before CheckTranslate: this first call only keeps a copy of the
                // frame while no effect has written in it.
                LoadCatWordUI();
                ComposeTestData();
                TestButton();
                cat.interactWord_cn = new string('啊', 25);
                cat.interactWord_en = "";
            }

            // Words stored with the cat win over those of the row, which serve when the stored
            // ones are null or empty.
            CheckTranslate(cat, cat.interactWord_cn is { Length: > 0 } words ? words : line.word);
        }

        private void CheckTranslate(Store.CatOwnedInfo speaker, string words)
        {
            // New words have no letters yet. Later the cat says them in the same ones again.
            if (speaker.interactWord_en.Length <= words.Length)
            {
                speaker.interactWord_en = AdjustWordLength(words);
                Records.SavePlayerData();
            }

            isTranslating = HasTranslator || debugCatDialog;
            TranslateIcon.ActiveSelf = isTranslating;
            var effect = Object.Add<TranslateEffect>();
            effect.ForeignWords = speaker.interactWord_en;
            effect.TranslateWords = words;
            effect.NeedTranslate = isTranslating;
            // Without a translator there is just one button, which closes the dialog, and no use
            // of the translator is counted.
            if (!isTranslating)
            {
                Offer("answer0", "听不懂啊", 0).AddClickMethod(Dismiss);
                return;
            }

            // Counted as the translation starts, so closing the dialog early doesn't undo it.
            GameRule.Task.MakeStatistics(AchievementType.Count_Use_Cat_Translator, 1);
            TranslateIcon.TurnTo(new Vector3(0, 0, 12), 0.15f).Loop(-1, LoopMode.PingPong);
            effect.SetOnTranslateEnd(() =>
            {
                isTranslating = false;
                Audio.StopSound();
                TranslateIcon.TurnTo(Vector3.Zero, 0.15f);
                SetAnswerButton();
            });
        }

        /// <summary>Random letters that take as much room as the words. There are at least as many letters as in the words.</summary>
        private string AdjustWordLength(string words)
        {
            var ruler = Object.Need<Text>("_ForStringWidth1");
            ruler.Text = words;
            float room = ruler.PreferredWidth;
            string letters = new(Function.GetRandomChars(words.Length));
            // Adds one letter at a time while the text still fits. If the words are 100 wide and
            // the letters 80, letters of 9 take it to 89 and 98; the next would make 107, so the
            // text of 98 is returned. Letters that are too wide from the start are returned
            // unchanged, which keeps their number from falling below that of the words.
            while (true)
            {
                ruler.Text = letters + Function.GetRandomChar();
                if (ruler.PreferredWidth > room)
                    return letters;

                letters = ruler.Text;
            }
        }

        private void SetAnswerButton()
        {
            // A line without a right answer expects none, so only the back button appears, with
            // the text it already has.
            if (line.rightAnswer.Length == 0)
            {
                Offer("btn_back", null, 0).AddClickMethod(Dismiss);
                return;
            }

            List<(AnswerType Type, string Text)> choices = [(AnswerType.Right1, line.rightAnswer)];
            if (line.wrongAnswer.Length > 0)
                choices.Add((AnswerType.Wrong1, line.wrongAnswer));
            if (line.wrongAnswer2.Length > 0)
                choices.Add((AnswerType.Wrong2, line.wrongAnswer2));
            // A lone answer changes its type to Right, which sends it to the button answer0
            // instead of the numbered ones.
            if (choices.Count == 1)
                choices = [(AnswerType.Right, line.rightAnswer)];

            // Place is the button and choice the entry in the list. If the numbers come as 2, 0,
            // 1, answer1 shows the third entry at once, answer2 the right answer after 0.5
            // seconds, and answer3 the second entry after 1.
            foreach (var (place, choice) in Function.GetRandomNum(choices.Count, 0, choices.Count - 1).Index())
            {
                var (type, text) = choices[choice];
                bool isRight = type is AnswerType.Right or AnswerType.Right1;
                Offer(type == AnswerType.Right ? "answer0" : $"answer{place + 1}", text, place * 0.5f)
                    .AddClickMethod(() => Answer(isRight), system: isRight, SoundAudioEnum.Yard_Confirm);
            }
        }

        /// <summary>
        /// Shows a button and lists it in answers, without which Answer couldn't lock it. A null
        /// text leaves the button's own text alone. The caller adds the click.
        /// </summary>
        private Button Offer(string name, string? text, float delay)
        {
            var button = Object.Need<Button>(name);
            if (text != null)
                button.Object.Write("Text", text);

            ButtonAnim(button.Object, delay);
            answers.Add(button);
            return button;
        }

        private static void ButtonAnim(SceneObject button, float delay)
        {
            button.ActiveSelf = true;
            button.LocalScale = new Vector3(Small);
            button.ScaleTo(1, 1).Ease(Ease.InOutElastic).After(delay);
            button.GetOrAdd<Group>().Alpha = 0;
            // Hidden until the swing is half done: a button with a delay of 0.5 starts to show at
            // 0.95 seconds.
            button.FadeTo(1, 0.1f).After(delay + SwingHalf);
            Settling.For(button, delay + SwingHalf);
        }

        private void Answer(bool isRight)
        {
            // Comes first because the dialog stays open for seconds after a question, and a second
            // click would add the liking again.
            answers.ForEach(button => button.Interactive = false);
            if (!IsQuestion)
            {
                Dismiss();
            }
            else if (isRight)
            {
                // The liking is added before the pause, so it doesn't depend on how the dialog
                // closes. The heart gets the same number.
                ClientDefineFunction.AddExp(cat!, RightAnswerLiking, autosave: true);
                Panel.heart(RightAnswerLiking);
                Run(DismissDialog(4));
            }
            else
            {
                Panel.Sad();
                Run(DismissDialog(3));
            }
        }

        /// <summary>Closes the dialog after some seconds, in which the cat shows what it feels.</summary>
        public IEnumerator DismissDialog(float delayTime)
        {
            yield return Wait.Seconds(delayTime);
            Dismiss();
        }

        protected override void OnDialogDestroy()
        {
            // If the dialog closes in the middle of a translation, the end callback hasn't stopped
            // the sound yet.
            if (isTranslating)
                Audio.StopSound();
            // Counts a question when the dialog closes, whichever answer was given. It asks for
            // the translator itself, so the testers' mode alone doesn't count.
            if (IsQuestion && HasTranslator)
                GameRule.Task.MakeStatistics(AchievementType.Count_Cat_Interact_3, 1);
        }
    }
}

public static class CatInteractDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CatInteractDialog ShowCatInteractDialog() =>
            dialogs._NewDialog<Review.CatInteractDialog>("Prefabs/Yard/Interact/CatInteractUI");
    }
}
