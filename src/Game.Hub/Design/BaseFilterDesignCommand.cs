using QVFW;

namespace Dialog3D;

/// <summary>Builds the lists of a design page and carries out the placement that is pending.</summary>
public abstract class BaseFilterDesignCommand : LoggedCommand
{
    protected DesignToggleParam param = new();

    protected sealed override void Run(INotification notification)
    {
        param = (DesignToggleParam)notification.Body!;
        if (param.operateType != DesignToggleOperateType.Unuse)
            Operate(param.operateType);
    }

    /// <summary>True when a slot is free. Otherwise the filled slots start to shake, so that the player picks the one to replace.</summary>
    public static bool FillEmpty(List<DesignOutput> slots, DesignToggleParam param)
    {
        var open = slots.FindAll(slot => slot is { enableEmptyAndLocked: true, isUnlocked: true });
        if (open.Exists(slot => slot.id.Length == 0))
            return true;

        open.ForEach(slot =>
        {
            slot.isNeedShake = true;
            slot.usedId = param.usedData!.id;
        });
        return false;
    }

    protected abstract void Operate(DesignToggleOperateType operation);
}
