using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Fills the pictures of a <see cref="PictureChooser{TMediator}"/> and hears its buttons.</summary>
/// <typeparam name="TSelf">The deriving class.</typeparam>
/// <typeparam name="TPicture">What is known of a picture.</typeparam>
public abstract class PictureChooserMediator<TForm, TSelf, TPicture>(Adapter<TPicture> pictures) : BaseDialogMediator<TForm>
    where TForm : PictureChooser<TSelf>
    where TSelf : class, IMediator, new()
{
    public override void OnRegister()
    {
        base.OnRegister();
        Connect();
    }

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        Connect();
    }

    protected void Show(List<TPicture> list)
    {
        pictures.dataList = list;
        pictures.NotifyDataChanged();
    }

    /// <summary>Follows the button below the pictures.</summary>
    protected virtual void Confirm() { }

    private void Connect()
    {
        view.AddGridAdapter(view.viewHolder.headGridView, pictures);
        view.AddClickEvent(view.viewHolder.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.viewHolder.btnOk, Confirm, SoundAudio3DEnum.Dialog_Close);
    }
}
