using Engine;
using Zodizi;

namespace Review;

/// <summary>A notice that the player closes. Its card grows with the text.</summary>
public class PromptDialog : BaseDialog
{
    public void InitData(string message)
    {
        var text = Object.FindDeep("txt_content")!.Get<Text>()!;
        text.Text = message;
        text.MakeRoomOn(Object.Need("Frame").Rect!);
        text.AlignByLength();
    }

    /// <summary>For what didn't work. Otherwise the cat waves at the player.</summary>
    public PromptDialog Sulk()
    {
        Object.FindDeep("Cat")?.Get<Image>()?.Source = "Cat/Sulking/2";
        return this;
    }

    protected override void OnDialogAwake() => AddClick_Close(Object.FindDeep("btn_close")?.Get<Button>());
}
