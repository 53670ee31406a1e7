using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review;

// A mode for testers, which goes through all lines that cats can say.
public sealed partial class CatInteractDialog
{
    private const int LongestFiller = 6;

    private static readonly string[] testLines =
    [
        "不知道那些蚯蚓能不能吃...", "店长，可以帮我理理毛吗", "哦铲屎官，后院的猫屎都要装不下啦", "初来乍到，请多关照", "好想吃掉那些到处乱蹦的虫子喵",
        "喵，铲屎的，来给我理理毛", "介意给我点零食吗？", "呀，铲屎官，给我拿点鲶鱼寿司吧~", "后背又痒了喵", "这想知道人类每天都在烦恼什么？",
        "好想吃掉那些到处乱蹦的虫子喵", "主人主人，可不可以给我啊呀", "主人主人，可不可以给我啊啊呀", "主人主人，可不可以给我啊啊啊呀",
        "主人主人，可不可以给我啊啊啊啊呀", "店长你是不是外面有别的猫了？",
    ];

    private readonly List<CatInteractWordProperty> mTestDataList = [];
    private SceneObject? emptyFrame;
    private int mTestCount = -1;

    /// <summary>Set before <see cref="InitData"/>.</summary>
    [NotASetting]
    public bool debugCatDialog { get; set; }

    /// <summary>
    /// Prepares the lines to test. An X in a line stands for words of any length, so such a line is listed with several lengths.
    /// </summary>
    private void ComposeTestData()
    {
        if (mTestDataList.Count > 0)
            return;

        mTestDataList.AddRange(testLines.Select(text => new CatInteractWordProperty { characterType = 1, word = text, rightAnswer = "1" }));

        foreach (var row in Records.CatInteractWordData!.datas)
        {
            for (int length = 1; length <= (row.word.Contains('X') ? LongestFiller : 1); length++)
            {
                var copy = Function.DeepCopy(row);
                copy.word = row.word.Replace("X", new string('啊', length));
                mTestDataList.Add(copy);
            }
        }
    }

    private void TestButton()
    {
        Step("btn_prev", () => Math.Max(mTestCount - 1, 0));
        Step("btn_next", () => Math.Min(mTestCount + 1, mTestDataList.Count - 1));
        Step("btn_reset", () => 0);

        void Step(string name, Func<int> next)
        {
            var button = Object.Need<Button>(name);
            button.Object.ActiveSelf = true;
            button.AddClickMethod(() =>
            {
                mTestCount = next();
                TestWord();
            });
        }
    }

    private void TestWord()
    {
        foreach (var button in answers)
        {
            button.Object.StopTweens();
            button.Clicked.Clear();
            button.Object.ActiveSelf = false;
            button.Interactive = true;
        }

        answers.Clear();
        Get<TranslateEffect>()?.DestroyNow();
        LoadCatWordUI();
        line = mTestDataList[mTestCount];
        cat!.interactWord_en = "";
        CheckTranslate(cat, cat.interactWord_cn = line.word);
    }

    /// <summary>Makes a new frame for each line, as the effect leaves its texts in the old one.</summary>
    private void LoadCatWordUI()
    {
        var panel = Object.Need("CatWordPanel");
        var frame = panel.Need("CatWord");
        if (emptyFrame == null)
        {
            emptyFrame = frame.Clone(panel);
            emptyFrame.Name = "EmptyFrame";
            emptyFrame.ActiveSelf = false;
            return;
        }

        frame.DestroyNow();
        frame = emptyFrame.Clone(panel);
        frame.Name = "CatWord";
        frame.ActiveSelf = true;
    }
}
