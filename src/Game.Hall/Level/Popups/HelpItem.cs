using System.Numerics;
using Engine;

/// <summary>Shows one page and writes the text on its blackboard.</summary>
public sealed class HelpItem : Component
{
    private static readonly Vector2 tipPlace = new(43, -100);

    private int currentIndex;

    public void SetItemData(HelpItemData data, int index)
    {
        var page = data.content;
        page.Name = $"{index + 1}";
        page.SetParent(Object.Need("obj"), keepPlace: false);
        Init(data, index);
        page.Need<Button>("blackboard/Button").AddClickMethod(OnClickCloseButton, system: false, SoundAudioEnum.Dialog_CloseSound);
        if (data.tipStringContent is not { } box)
            return;

        var place = page.Need("blackboard/Tip");
        place.Rect!.Offset = tipPlace;
        box.SetParent(place, keepPlace: false);

        foreach (var (k, tip) in data.tipStrings.Index())
            if (tip.Length > 0)
                box.Need<Text>($"Tip{k + 1}/Text").Text = tip;
    }

    /// <summary>Gives a page its data and number.</summary>
    public void Init(HelpItemData data, int index)
    {
        currentIndex = index;
        data.content.Need<Text>("blackboard/Text").Text = "提示 " + Common.DigitalUppercase(index + 1);
    }

    // Closes the help, and remembers its page for this level.
    private void OnClickCloseButton()
    {
        HelpDataSource.CurrentIndex = currentIndex;
        GameSceneBaseDialog.ClosePopup(DialogManager.UNLOCKZODIZIHELP_POPUP_NAME);
    }
}
