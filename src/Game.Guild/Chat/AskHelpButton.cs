namespace Dialog3D;

/// <summary>The button that asks the guild for power. It counts down on itself until it can be used again.</summary>
internal sealed class AskHelpButton(GuildChatUIForm view)
{
    private readonly CommonTimer timer = view.BtnAskHelp.Object.GetOrAdd<CommonTimer>();
    private bool isCounting;

    private static GuildArchiveProxy Archive => Facade.GetInstance().InstanceProxy<GuildArchiveProxy>();

    private static long SecondsLeft => Archive.Guild_Archive.lastAskForHelpTime + GuildProxy.SecondsBetweenRequests - KVX.Rule.Time.current;

    public void Begin()
    {
        Archive.SaveLastAskHelpTime(KVX.Rule.Time.current);
        StartCd();
    }

    /// <summary>The request has reached nobody. The running countdown ends with its next second.</summary>
    public void Cancel() => Archive.SaveLastAskHelpTime(0);

    /// <summary>Counts down if the button isn't free yet. May be called while it counts.</summary>
    public void StartCd()
    {
        ShowTime("");
        if (SecondsLeft <= 0)
        {
            view.EnableClickEvent(view.BtnAskHelp, true);
            return;
        }

        if (isCounting)
            return;

        isCounting = true;
        view.BtnAskHelp.Interactive = false;
        timer.updateBySecond = UpdateTime;
        timer.updateByFps = UpdateFps;
        UpdateTime();
    }

    private void UpdateTime()
    {
        long left = SecondsLeft;
        ShowTime(TimeHelper.FormatTime((int)Math.Clamp(left, 0, GuildProxy.SecondsBetweenRequests)));
        if (left >= 1)
            return;

        isCounting = false;
        ShowTime("");
        view.BtnAskHelp.Interactive = true;
        timer.updateBySecond = null;
    }

    /// <summary>The time stands in place of the button's caption.</summary>
    private void ShowTime(string time)
    {
        view.cdText.Text = time;
        view.BtnAskHelp.Object.Need("caption").ActiveSelf = time.Length == 0;
    }

    /// <summary>Keeps the click off in each tick, as a drag of the button switches it on again when it ends.</summary>
    private void UpdateFps()
    {
        view.EnableClickEvent(view.BtnAskHelp, !isCounting);
        if (!isCounting)
            timer.updateByFps = null;
    }
}
