using KVX;

namespace Gallery;

/// <summary>Plays scenes at the counter of the open level.</summary>
public static class VisitorSamples
{
    private static VisitorsController Day => VisitorsController.Instance;

    /// <summary>Serves everybody at the board.</summary>
    public static void ToCounter()
    {
        while (!Day.UpdateGameVisitor())
        { }

        Day.Run(Day.ShowNextGameVisitor(0));
    }

    /// <summary>Lets the visitor at the counter begin a story.</summary>
    public static void Tell(string storyId)
    {
        var visitor = Day.cookVisitor!;
        string role = ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId)!.story_line_is;
        Day.Run(visitor.ShowStory(Review.ZodiziStoryDialog.ComposeZodiziStoryInfo(role, storyId), 0));
    }

    /// <summary>Gives the visitor all the cups that they still want, each of them empty.</summary>
    public static void Serve()
    {
        var visitor = Day.cookVisitor!;
        while (visitor.IsCanReceiveCup())
        {
            var cup = CookingController.Instance.CreateCup((int)GameScene.CookingToolEnum.PaperCup1)!;
            visitor.ReceiveCup(cup, new GameScene.CookingCupInfo { cupType = (int)GameScene.CookingToolEnum.PaperCup1 });
        }

        visitor.Drinking(false);
    }

    public static void Talk(string text) => Day.cookVisitor!.ShowBubbleText(text, -1, showNext: true, textAnimate: false, null, () => { });

    public static void Face(string face) => Day.cookVisitor!.People!.expression(face, auto: true, 6);

    public static void Bubble() => Day.cookVisitor!.ShowImageBubble(() => { });
}
