using System.Numerics;
using Engine;
using SkiaSharp;

namespace QVFW;

/// <summary>A form that the form manager opens and closes by its name.</summary>
public abstract partial class BaseUIForm : BaseForm
{
    private const float GrowTime = 0.4f;
    private const float OneTick = 1f / World.TicksPerSecond;

    private AudioComponent? musicAC;
    private Routine? autoClose;

    private static UIManager Forms => UIManager.GetInstance();

    [NotASetting]
    public UIType CurrentUIType { get; set; } = new();

    /// <summary>The name that the form was opened by.</summary>
    [NotASetting]
    public string FormName { get => field ?? GetType().Name; internal set; }

    /// <summary>Called when the form has been opened.</summary>
    public virtual void Display()
    {
        Redisplay();
        if (CurrentUIType.IsAnimate)
        {
            World.Tweens.Complete(Object);
            var size = Object.LocalScale;
            Object.LocalScale = new Vector3(0.001f);
            Settling.For(Object, GrowTime);

            // The frame that builds a form has enough to do, so it is first drawn in the next one.
            // Many forms fill the screen, and a large swing would push their title and buttons out of it.
            Object.ScaleTo(size, GrowTime - OneTick).After(OneTick).Ease(Ease.OutSoftBack).Then(() => Object.LocalScale = size);
        }
    }

    /// <summary>Called when the form is closed. To close one, call <see cref="CloseUIForm"/>, so that the manager forgets it.</summary>
    public virtual void Hiding(bool isDestroy)
    {
        if (isDestroy)
        {
            // At once, so that a successor opened in the same tick doesn't lose its mediator to this one's end.
            Object.DestroyNow();
        }
        else
        {
            World.Tweens.Complete(Object);
            Object.ActiveSelf = false;
        }

        if (CurrentUIType.UIForms_Type == UIFormType.PopUp)
            UIMaskMgr.GetInstance().CancelMaskWindow();
    }

    /// <summary>Called when the form is shown again, once another one has closed.</summary>
    public virtual void Redisplay()
    {
        Object.ActiveSelf = true;
        if (CurrentUIType.UIForms_Type == UIFormType.PopUp)
            UIMaskMgr.GetInstance().SetMaskWindow(Object, CurrentUIType.UIForm_LucencyType);
    }

    /// <summary>Called when another popup opens over this one. The form stays visible.</summary>
    public virtual void Freeze() => Object.ActiveSelf = true;

    /// <summary>Called when the back key was pressed.</summary>
    public virtual void OnReturnEvent() { }

    /// <summary>Called when the background was tapped.</summary>
    public virtual void UIFormOnTapEvent() { }

    public virtual void PlayBackgroundMusic(string musicName)
    {
        musicAC ??= RegisterAudioComponent(Object);
        if (AudioMgr.GetInstance().GetAudio(musicName) is { } clip)
            musicAC.PlayAudio(SoundTypeEnum.Music, clip, AudioLoopEnum.Loop, AudioAnimateEnum.PlayWithAudioSource);
    }

    public virtual void StopPlayBackgroundMusic() => musicAC?.Stop();

    /// <summary>Closes the form after some seconds, counted anew with each call.</summary>
    public virtual void AutoCloseUIForms(float time)
    {
        if (time <= 0)
            return;

        autoClose?.Stop();

        // The form's own routines end when a level hides it. It would stay for ever once it is shown again.
        autoClose = KVX.VantorFunction.Instance.After(time, () =>
        {
            if (!IsDestroyed)
                CloseUIForm(true);
        });
    }

    public void CloseUIForm(bool isDestroy = true) => Forms.CloseUIForms(FormName, isDestroy);

    public BaseUIForm? OpenUIForm(string uiFormName, bool IsRedirection = false) =>
        Forms.ShowUIForms(uiFormName, IsRedirection);

    /// <summary>Turns the form on edge: it is not to be seen nor touched, but goes on.</summary>
    public void SetFormVertical(bool vertical) => Object.LocalAngles = new Vector3(0, vertical ? 90 : 0, 0);

    /// <summary>Adds an invisible image, so that the whole form catches touches.</summary>
    public void AddImageComponent()
    {
        if (Get<Image>() == null)
            Object.Add<Image>().Tint = SKColors.Transparent;
    }

    public bool IsButtonEnable(Button button) => button.Interactive;

    public SceneObject InstantiatePrefab(SceneObject pPrefabObj) => pPrefabObj.Clone();
}
