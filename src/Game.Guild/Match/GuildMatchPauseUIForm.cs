using Engine;
using LevelScene;
using QVFW;

namespace Dialog3D;

/// <summary>The fan over a running play, with the sound switches and the way out.</summary>
public sealed class GuildMatchPauseUIForm : BaseDialog<GuildMatchPauseMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart()
    {
        viewHolder = new ViewHolder(Object);

        // No mask, as it would keep the board from being played.
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
    }

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SettingButtonsAnimate settingButtonsAnimate = form.Need<SettingButtonsAnimate>("NaviBar/Buttons");
        public readonly Button musicButton = form.Need<Button>("NaviBar/Buttons/MusicButton");
        public readonly Button soundButton = form.Need<Button>("NaviBar/Buttons/SoundButton");
        public readonly Button BackButton = form.Need<Button>("NaviBar/Buttons/BackButton");
        public readonly Button SettingButton = form.Need<Button>("NaviBar/Buttons/SettingButton");
        public readonly Button ButtonShowBG = form.Need<Button>("NaviBar/ButtonShowBG");
    }
}
