using ChannelIF;
using Dialog3D;
using Engine;
using KVX;
using QVFW;

namespace Gloabal
{
    /// <summary>
    /// Enters a chat room and keeps the player in it. The body is the room's kind, or the state of the link as the channel reports it:
    /// "0" when it is up, "-1" when it is down. A link that breaks while a chat is open is entered again, up to five times.
    /// </summary>
    public sealed class ChatLoginCommand : BaseCommand
    {
        public const string GuildRoom = "Guilddologin";
        public const string WorldRoom = "dologin";

        private const string Up = "0";
        private const string Down = "-1";
        private const float LoginSeconds = 6;
        private const float RetrySeconds = 4;
        private const int MostRetries = 4;

        /// <summary>From this many missed messages on, the whole history is fetched, which is as quick.</summary>
        private const int ManyMissed = 21;

        private static readonly PerWorld<bool> logining = new(() => false);
        private static readonly SoleWait loginCheck = new();
        private static readonly SoleWait retryCheck = new();

        private int times;

        private static UIManager Forms => UIManager.GetInstance();

        /// <summary>Whether a broken link is being tried again.</summary>
        public static bool isLogining { get => logining.Value; private set => logining.Value = value; }

        public bool HasChatDialog =>
            HasUI(Define.UIName.GuildChatRoom) || HasUI(ProConst.UIForm.ChatUIForm) || HasUI(ProConst.UIForm.ChatDialogUIForm);

        private static RiroduZiduIF Link => RiroduZiduIF.Instance;
        private GuildProxy Guild => Facade.InstanceProxy<GuildProxy>();

        public override void Execute(INotification notification)
        {
            switch (notification.Body?.ToString())
            {
                case null:
                    break;
                case Up:
                    times = 0;
                    isLogining = false;
                    Link.connected = 0;
                    break;
                case Down:
                    Link.connected = -1;
                    Reconnect();
                    break;
                case var room when notification.Type == ProConst.NotifyType.COMMAND_CHAT_LOGIN:
                    DoLogin(room);
                    if (room is WorldRoom or GuildRoom)
                        loginCheck.Begin(LoginSeconds, Reconnect);
                    break;
            }
        }

        public void DoLogin(string roomtype)
        {
            Engine.Log.Info("COMMAND_CHAT_LOGIN=>" + roomtype);
            switch (roomtype)
            {
                case WorldRoom:
                    Link.roomtype = roomtype;
                    ChatRoomLink.LogIntoWorldRoom();
                    break;
                case GuildRoom:
                    Link.roomtype = roomtype;
                    if (!Guild.HasGuild)
                    {
                        GuildProxy.ShowToast("您还没有公会");
                        break;
                    }

                    ChatRoomLink.EnterGuildRoom(Guild.guildID);
                    SendInstanceCommand<OpenGuildChatRoomCommand>();
                    break;
            }
        }

        /// <summary>Tries again to get into the room. The player may have left the guild meanwhile, so that is asked first.</summary>
        public void Relogin()
        {
            isLogining = true;
            ForgetClosedGuildChat();

            if (Link.roomtype != GuildRoom)
                ToRelogin();
            else
            {
                Guild.FindMyGuild(guild =>
                {
                    if (guild > 0)
                        ToRelogin();
                    else
                        isLogining = false;
                }, needwait: false);
            }
        }

        public void ToRelogin()
        {
            ForgetClosedGuildChat();
            if (HasChatDialog)
                DoLogin(Link.roomtype);

            retryCheck.Begin(RetrySeconds, CheckRetry);
        }

        /// <summary>Loads the guild's messages anew.</summary>
        public void GetRecord() => Guild.GetChatRecordList(null);

        public void ShowNetErr() => PopuInitDataCommand.Show("网络状况不好，请稍后重试", "确定", () =>
        {
            if (HasUI(Define.UIName.GuildChatRoom))
                SendNotification(Define.Notify.Guild_ChatRoomClose);
            else
                Forms.CloseUIForms(ProConst.UIForm.ChatDialogUIForm);
        });

        private static bool HasUI(string name) => Forms.HasUI(name);

        /// <summary>Chooses the world's room once the guild's chat is closed: entering the guild's room would open it again.</summary>
        private static void ForgetClosedGuildChat()
        {
            if (!HasUI(Define.UIName.GuildChatRoom))
                Link.roomtype = WorldRoom;
        }

        private void Reconnect()
        {
            if (ChatRoomLink.IsUp || isLogining || !HasChatDialog)
                return;

            ChatRoomLink.Leave();
            Relogin();
        }

        private void CheckRetry()
        {
            times++;
            if (ChatRoomLink.IsUp)
            {
                Engine.Log.Info("重连聊天室成功-------------");
                times = 0;
                if (Link.roomtype == GuildRoom)
                    FetchMissed(Guild.MsgPreIndex, Guild.CurMsgIndex);
            }
            else if (times <= MostRetries && HasChatDialog)
                ToRelogin();
            else
            {
                if (!HasChatDialog)
                    Engine.Log.Info("聊天界面已不再  重连结束");

                times = 0;
                isLogining = false;
                if (HasUI(Define.UIName.GuildChatRoom) || HasUI(ProConst.UIForm.ChatDialogUIForm))
                    ShowNetErr();
            }
        }

        private void FetchMissed(int last, int received)
        {
            int distance = Math.Abs(last - received);
            if (last < 0 || received < 0 || distance < 2)
                return;

            if (distance < ManyMissed && last < received)
                Guild.GetMissingChatList(GuildProxy.ListNumbers(last + 1, received - 1));
            else
                GetRecord();
        }
    }
}

namespace Dialog3D
{
    /// <summary>Has nothing to do: the room is entered by <see cref="Gloabal.ChatLoginCommand"/>.</summary>
    [PublicAPI]
    public sealed class GuildRoomLoginCommand : BaseCommand;
}
