using Engine;

namespace Review;

/// <summary>Shows a thing of the bag, with its picture on the left and the facts about it on the right.</summary>
public abstract class BagItemDialog : Zodizi.BaseDialog
{
    protected virtual string Owned(int count) => $"拥有 {count}";

    protected override void OnDialogAwake() => AddClick_Close("btn_close");

    protected void ShowItem(Picture? picture, string name, string description, int count)
    {
        Object.Draw("leftPanel/img_food", picture);
        Object.Write("rightPanel/txt_name", name);
        Object.Write("rightPanel/txt_content", description);
        Object.Write("rightPanel/txt_count", Owned(count));
    }
}
