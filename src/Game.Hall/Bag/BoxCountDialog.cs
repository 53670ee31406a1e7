using ClientDefine;
using Engine;

namespace Review;

/// <summary>Asks how many boxes of a kind to open. The caller opens them.</summary>
public abstract class BoxCountDialog : BagItemDialog
{
    private OpenBagBox? openBagBox;

    public delegate void OpenBagBox(int count);

    private Slider Slider => Object.Need<Slider>("countPanel/Slider");

    /// <param name="pBoxType">A <see cref="ClientDefine.BoxType"/>.</param>
    /// <param name="pMasterGrade">The grade of a box of the master challenge. Not used for other boxes.</param>
    public void SetViewData(int pBoxType, int pBoxCount, int pMasterGrade)
    {
        string grade = BagItem.GradeName(pMasterGrade);
        var (name, description) = (BoxType)pBoxType == BoxType.MasterChallenge
            ? ($"{grade}宝箱", $"通过大师试炼，达成{grade}段位时，被授予的荣誉之箱")
            : ("破旧的箱子", "不知道猫咪在哪找到的，也不知道里面是什么？");
        ShowItem(KVX.ResourceManager.GameStore.LoadBoxPicture($"{pBoxType}"), name, description, pBoxCount);
        Slider.Max = Math.Max(1, pBoxCount);
        Slider.Value = 1;
        SetSliderText();
        if (pBoxCount > 1)
            return;

        var panel = Object.Need("countPanel");
        panel.ActiveSelf = false;
        Object.Rect!.SetHeight(Object.Rect.Height - panel.Rect!.Height);
    }

    public void SetOpenBagBox(OpenBagBox callback) => openBagBox = callback;

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        Slider.Changed.Add(_ => SetSliderText());
        Object.Need<Button>("countPanel/btn_add").AddCountMethod(() => Slider.Value++);
        Object.Need<Button>("countPanel/btn_subtract").AddCountMethod(() => Slider.Value--);
        Object.Need<Button>("btn_open").AddClickMethod(Open, system: false);
    }

    private void SetSliderText() => Slider.Object.Write("Handle/Text", $"{Slider.Value}/{Slider.Max}");

    private void Open()
    {
        openBagBox?.Invoke((int)Slider.Value);
        Dismiss();
    }
}
