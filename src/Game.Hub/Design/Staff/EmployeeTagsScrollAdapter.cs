using Engine;
using Gloabal;
using KVX;

namespace Dialog3D;

/// <summary>The bonuses of a member of staff, in percent.</summary>
[PublicAPI]
public sealed class EmployeeTagsScrollAdapter : Adapter<EmployeeDesignTagsOutput>
{
    public EmployeeTagsScrollAdapter(UIContext form, List<EmployeeDesignTagsOutput> list)
    {
        context = form;
        dataList = list;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        itemView.Need<Text>("Text").Text = $"{dataList![position].percent}%";
        return itemView;
    }
}
