using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using QVFW;

// The visitor's speech bubbles and stories.
public sealed partial class VisitorController
{
    private const string SpeechTag = "Bubble", StoryTag = "StoryBubble";
    private const int MouthShapes = 6;

    /// <summary>In place of a bubble's seconds: it stays, or it stays for as long as reading its text takes.</summary>
    private const float Keep = -1, UntilRead = -2;

    /// <summary>Seconds until a story that opens behind the black cover can be seen.</summary>
    private const float StoryIsSeenAfter = 0.3f;

    private SceneObject? bubble;

    private static CatsController Cats => CatsController.Instance;

    public Template BubbleTextPrefab { get; set; } = null!;

    public Template BubbleImagePrefab { get; set; } = null!;

    /// <summary>The cover over what must not be seen during a story. It is removed with the bubble.</summary>
    [NotASetting]
    public SceneObject? StoryBubbleMask { get; set; }

    /// <param name="waitTime">The seconds until the bubble disappears; -1 keeps it, -2 chooses a time in which it can be read.</param>
    public IEnumerator ShowBubbleTextAsync(
        string text, float waitTime, float delayTime, bool showNext, bool textAnimate, Action? OKAction, Action? clickDestroyAction)
    {
        yield return Wait.Seconds(delayTime);
        ShowBubbleText(text, waitTime, showNext, textAnimate, OKAction, clickDestroyAction);
    }

    /// <inheritdoc cref="ShowBubbleTextAsync"/>
    public void ShowBubbleText(string text, float waitTime, bool showNext, bool textAnimate, Action? OKAction, Action? clickDestroyAction)
    {
        if (text.Length == 0)
            return;

        text = text.Replace("YY", Rule.GetCatName(Cats.GetCurrentSkillCatId()), StringComparison.Ordinal);
        DestroyAll(SpeechTag);
        if (World.FindAllByTag(StoryTag).Count > 0 || MakeBubble(BubbleTextPrefab, -1) is not { } made)
            return;

        made.Get<BubbleText>()!.SetText(text, textAnimate, showNext, OKAction, clickDestroyAction);
        made.GetOrAdd<AutoDestroy>().DestroyGameObject(waitTime == UntilRead ? BubbleText.GetShowTime(text) + 3 : waitTime);
    }

    /// <summary>Shows that the visitor has a story to tell.</summary>
    /// <param name="action">What a tap on the bubble does.</param>
    public void ShowImageBubble(Action action)
    {
        DestroyAll(SpeechTag);
        if (customerInfo.visitorInfo.isMultiStory != 1)
            DestroyAll(StoryTag);

        MakeBubble(BubbleImagePrefab, -2)?.Get<StoryBubbleController>()!.ShowBubble(action);
    }

    public IEnumerator ShowStoryBubbleAsync(float time)
    {
        customerInfo.gameState = VisitorStateEnum.WillStory;
        yield return Wait.Seconds(time);
        ShowImageBubble(OnClickStoryBubble);
    }

    /// <summary>Begins the story. One tap can reach both the bubble and its visitor, so a second call is ignored.</summary>
    public void OnClickStoryBubble()
    {
        Log.Info("OnClickStoryBubble");
        if (customerInfo.gameState != VisitorStateEnum.WillStory || Level.Phase.HasLeft)
            return;

        Counter.GetMoney(false);
        customerInfo.gameState = VisitorStateEnum.Leaving;
        DestoryBubble();
        Day.UpdateCookVisitor();
        if (customerInfo.visitorInfo.story is not { } story)
            return;

        story.trigerCustomer = customerInfo.visitorInfo.customerId;
        Level.Phase.IsStoryTold = true;
        SaveStoryAsUntold();
        Run(ShowStory(story, 0));
    }

    /// <summary>
    /// Writes the archive as if the story were still waiting. If the game is closed before its end, the visitor tells it again.
    /// </summary>
    private void SaveStoryAsUntold()
    {
        var state = customerInfo.gameState;
        customerInfo.gameState = VisitorStateEnum.WillStory;
        CookingController.Save();
        customerInfo.gameState = state;
    }

    public IEnumerator ShowStory(Story story, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        LoadingSwitchManager3.Instance.GameScene_ShowStoryDialogueUI(() =>
        {
            var dialog = Popups.ShowZodiziStoryDialog();

            // Whoever still taps the level's way out, which lies at the same place, would leave a story that isn't told again.
            Settling.For(dialog.Object, StoryIsSeenAfter);
            Hud.AddDialog(DialogManager.STORY_POPUP_NAME);
            dialog.SetStoryInfo(story, needSaveCache: true);
            dialog.OnDismiss(() =>
            {
                Level.Phase.IsStoryTold = false;
                CookingController.Save();
                Hud.RemoveDialog(DialogManager.STORY_POPUP_NAME);
                Audio.PlayMusicAsync("GameScene");
                Day.Run(Day.ShowNextCookVisitor(0.1f));
            });
        });
    }

    /// <summary>Whether the visitor has a story to tell, and all who take part in it are here.</summary>
    public bool HasStory()
    {
        if (customerInfo.visitorInfo is not { customerType: 0, story: { } story })
            return false;

        var present = Day.GetCurrentCustomers();
        if (story.containCustomers.Count > present.Count)
            return false;

        int found = 0;
        foreach (var customer in present)
        {
            if (story.containCustomers.Find(participant => participant.customerId == customer.customerId) is not { } participant)
                continue;

            participant.index = customer.index;
            found++;
        }

        return found == story.containCustomers.Count && story.isHappenedStory != 1;
    }

    public IEnumerator ShowAnimateAsync(string animate, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        if (animate.Length == 0 || People.Alive() is not { } person)
            yield break;

        person.expression(animate, auto: true, MouthShapes);
        person.PlaySay(MouthShapes);
    }

    public void DoPeopleAnimate(PeopleAnimateEnum animate) => People.Alive()?.call_ac((int)animate);

    public void DestoryBubble()
    {
        bubble.Alive()?.StopTweens();
        bubble.Alive()?.Destroy();
        StoryBubbleMask.Alive()?.Destroy();
        bubble = null;
        StoryBubbleMask = null;
    }

    public SceneObject? ChangeCanvas2Layer(string layer)
    {
        if (World.Find("GameCanvas2") is not { } canvas)
            return null;

        GameUtility.SetAllChildLayer(canvas, layer);
        return canvas;
    }

    private void DestroyAll(string tag)
    {
        foreach (var found in World.FindAllByTag(tag).ToList())
            found.DestroyNow();
    }

    private SceneObject? MakeBubble(Template template, float fromNeck)
    {
        DestoryBubble();
        if (!Object.Active || ChangeCanvas2Layer("Layer2") is not { } canvas)
            return null;

        bubble = template.Make(canvas);

        // The canvas doesn't move with the camera, so the bubble's position is that of the visitor on the screen.
        var neck = People.Alive()?.GetNeck() ?? default;
        bubble.LocalPosition =
            GameUtility.WorldPoint2ScreenPoint(new Vector3(neck.X, neck.Y + fromNeck, -1)) - new Vector3(World.Screen / 2, 0);
        return bubble;
    }
}
