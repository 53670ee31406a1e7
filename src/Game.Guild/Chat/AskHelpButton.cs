namespace Dialog3D;

/// <summary>The button that asks the guild for power. It counts down on itself until it can be used again.</summary>
internal sealed class AskHelpButton(GuildChatUIForm view)
{
    private const long TotalCd = 14400;

    private readonly CommonTimer cd = view.BtnAskHelp.Object.GetOrAdd<CommonTimer>();
    private bool isCding;

    private static GuildArchiveProxy Archive => Facade.GetInstance().InstanceProxy<GuildArchiveProxy>();

    private static long Left => Archive.Guild_Archive.lastAskForHelpTime + TotalCd - KVX.Rule.Time.current;

    public void Begin()
    {
        Archive.SaveLastAskHelpTime(KVX.Rule.Time.current);
        StartCd();
    }

    /// <summary>The request has reached nobody. The running countdown ends with its next second.</summary>
    public void Cancel() => Archive.SaveLastAskHelpTime(0);

    public void StartCd()
    {
        ShowTime("");
        if (Archive.Guild_Archive.lastAskForHelpTime == 0 || Left <= 0)
        {
            view.EnableClickEvent(view.BtnAskHelp, true);
            return;
        }

        if (isCding)
            return;

        isCding = true;
        view.BtnAskHelp.Interactive = false;
        cd.updateBySecond = UpdateTime;
        cd.updateByFps = UpdateFps;
        UpdateTime();
    }

    private void UpdateTime()
    {
        long left = Left;
        ShowTime(TimeHelper.FormatTime((int)Math.Clamp(left, 0, TotalCd)));
        if (left >= 1)
            return;

        isCding = false;
        ShowTime("");
        view.BtnAskHelp.Interactive = true;
        cd.updateBySecond = null;
    }

    /// <summary>The time stands in place of the button's caption.</summary>
    private void ShowTime(string time)
    {
        view.cdText.Text = time;
        view.BtnAskHelp.Object.Need("caption").ActiveSelf = time.Length == 0;
    }

    /// <summary>A drag switches the click on again when it ends.</summary>
    private void UpdateFps()
    {
        view.EnableClickEvent(view.BtnAskHelp, !isCding);
        if (!isCding)
            cd.updateByFps = null;
    }
}
