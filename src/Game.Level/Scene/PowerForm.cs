using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>A screen that shows the player's power.</summary>
public abstract class PowerForm : LevelForm
{
    public PowerComponent powerComponent => Part("PowerButton").Get<PowerComponent>()!;

    public void UpdatePowerCount(int power)
    {
        powerComponent.SetCount(power);
        PowerChanged(power);
    }

    /// <param name="seconds">Until the next point.</param>
    public void UpdatePowerTime(int seconds) => powerComponent.SetTime(seconds);

    /// <summary>Shows what an "UpdatePower" notification says.</summary>
    public void FollowPower(INotification note)
    {
        if (note.Type is COMMAND_UpdatePowerCount or COMMAND_UpdatePowerCount4Buy)
            UpdatePowerCount((int)note.Body!);
        else if (note.Type == COMMAND_UpdatePowerTime)
            UpdatePowerTime((int)note.Body!);
    }

    /// <summary>Called with the player's power when it is shown, and whenever it changes.</summary>
    protected virtual void PowerChanged(int power)
    {
    }
}
