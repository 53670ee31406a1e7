using System.Collections;
using KVX;
using Review;

namespace Review
{
    /// <summary>
    /// One change of scenes behind the hall's loading screen. Its owner prepares the data of the next scene, then calls
    /// <see cref="SwitchScene"/>, or dismisses it to stay. On the loading screen itself it only blocks the back key.
    /// </summary>
    public sealed class LoadingProgressUI : Zodizi.BaseDialog
    {
        private CallLoadEnd? mCallLoadEnd;

        public delegate void CallLoadStart(LoadingProgressUI loadingUI);

        public delegate void CallLoadEnd();

        public void OnLoadingEnd(CallLoadEnd callback) => mCallLoadEnd = callback;

        public void SwitchScene() => mCallLoadEnd?.Invoke();

        /// <summary>Says that the way on has failed, and then takes the loading screen away.</summary>
        internal static void Fail()
        {
            var popup = DialogManager.Instance.PopupMessageDialog(
                "加载时出了点问题，请再试一次", DialogManager.PopupMessageType.Ok, showBackground: false);
            popup.OnDismiss(() => LoadingSceneScript.Send(LoadingSceneScript.MSG_KEY_HIDE));
        }

        protected override void OnDialogAwake() => DisableEsc();

        protected override void OnDismiss() => LoadingSceneScript.Send(LoadingSceneScript.MSG_KEY_HIDE);
    }
}

public static class LoadingProgressUIEntry
{
    extension(DialogManager dialogs)
    {
        /// <summary>Shows the hall's loading screen, and passes the change of scenes to a callback that prepares the data.</summary>
        /// <param name="waitTime">Seconds that the screen stays at least, counted from now.</param>
        public LoadingProgressUI StartLoadProgress(string sceneName, LoadingProgressUI.CallLoadStart pLoadStart, float waitTime)
        {
            LoadingSceneScript.Open();
            LoadingSceneScript.Send(LoadingSceneScript.MSG_KEY_SHOW, waitTime);
            var handle = new LoadingProgressUI();
            handle.OnLoadingEnd(() => LoadingSceneScript.Send(LoadingSceneScript.MSG_KEY_SWITCH_SCENE, sceneName));
            VantorFunction.Instance.Run(Begin(), LoadingProgressUI.Fail);
            return handle;

            // Runs at once. As a routine, its failure is noticed.
            IEnumerator Begin()
            {
                pLoadStart(handle);
                yield break;
            }
        }
    }
}
