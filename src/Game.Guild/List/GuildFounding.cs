using System.Numerics;
using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>The tab of the guild list on which a player founds a guild of their own.</summary>
internal sealed class GuildFounding
{
    private const string BadName = "公会名称请勿使用黄色、暴力、领导人名等词汇";

    private readonly GuildListUI view;
    private readonly GuildProxy guildProxy;
    private int lefevLimit;
    private bool isChecking;

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static UserProxy User => ProxyCollection.userProxy;

    public GuildFounding(GuildListUI view, GuildProxy guildProxy)
    {
        this.view = view;
        this.guildProxy = guildProxy;
        view.AddClickEvent(holder.btnSelectIcon, () => Facade.GetInstance().SendInstanceCommand<OpemMedalCommand>());
        view.AddClickEvent(holder.typeLeft, () => holder.typetext.Text = GuildDoor.OpenName);
        view.AddClickEvent(holder.typeRight, () => holder.typetext.Text = GuildDoor.ByApplicationName);
        view.AddClickEvent(holder.levelLeft, () => ShowLevel(lefevLimit - 1));
        view.AddClickEvent(holder.levelRight, () => ShowLevel(lefevLimit + 1));
        view.AddClickEvent(holder.btnAdd, Found);
        holder.inputName.Ended.Add(typed => CheckTyped(holder.inputName, typed, InputFieldLength.PassDirtyWordNoTip));

        // A name has no room for commas and spaces, a description has: only a word that the server has covered is wrong in it.
        holder.inputDec.Ended.Add(typed => CheckTyped(holder.inputDec, typed, masked => masked == typed));
    }

    private GuildListUI.ViewHolder holder => view.viewHolder;

    public void DrawIcon() => ShowIcon($"{view.World.Random.Next(GuildIconData.Count) + 1}");

    public void ShowIcon(string id)
    {
        Log.Info("选择勋章：" + id);
        holder.currentIcon.Picture = Rule.LoadGuildIconSprite(id);
        holder.currentIcon.Object.ScaleTo(Vector3.One, 0.25f).From(new Vector3(0.7f)).Ease(Ease.OutBack);
    }

    /// <summary>Goes round from no limit to the player's own level.</summary>
    private void ShowLevel(int level)
    {
        lefevLimit = level < 0 ? guildProxy.shopLevel
            : level > guildProxy.shopLevel ? 0
            : level;
        holder.levelText.Text = $"{lefevLimit}";
    }

    private void CheckTyped(InputField field, string typed, Predicate<string> isFine)
    {
        if (typed.Length == 0 || isChecking || !ResqusetTool.CanAsk)
            return;

        Log.Info("r：" + typed);
        CheckWords(field, isChecked =>
        {
            if (isChecked && field.Text.Length > 0 && !isFine(field.Text))
                InputFieldLength.WarnOfDirtyWord(view.Object);
        }, isTyped: true);
    }

    private void Found()
    {
        if (isChecking)
            return;

        if (holder.inputName.Text.Length == 0)
            GuildProxy.ShowToast("请输入不超过6个字的公会名称!");
        else if (!InputFieldLength.PassDirtyWordNoTip(holder.inputName.Text))
            GuildProxy.ShowToast(BadName);
        else if (!ResqusetTool.CanAsk)
            GuildProxy.ShowNetErrTip(NetErrorCode.Unsteady);
        else
            CheckName();
    }

    private void CheckName()
    {
        isChecking = true;
        CheckWords(holder.inputName, isChecked =>
        {
            isChecking = false;
            if (!isChecked || !InputFieldLength.PassDirtyWordNoTip(holder.inputName.Text))
                GuildProxy.ShowToast(BadName);
            else if (holder.inputDec.Text.Length == 0)
                Create();
            else
                CheckDescription();
        });
    }

    private void CheckDescription()
    {
        isChecking = true;
        CheckWords(holder.inputDec, isChecked =>
        {
            isChecking = false;
            if (isChecked)
                Create();
            else
                GuildProxy.ShowToast("公会描述请勿使用黄色、暴力、领导人名等词汇");
        });
    }

    /// <summary>The server covers bad words in a field. Where it can't, the field is emptied.</summary>
    /// <param name="then">Gets whether the words were accepted, unless nobody could look at them.</param>
    /// <param name="isTyped">Whether the player has just typed the words, and not yet tapped the button.</param>
    private void CheckWords(InputField field, Action<bool> then, bool isTyped = false) =>
        Server.RequestCheckSensitiveWords(field.Text, (isChecked, masked, error) =>
        {
            if (view.IsDestroyed)
                return;

            field.Text = masked;

            if (error != NetErrorCode.Unsteady)
            {
                then(isChecked);
                return;
            }

            // The button that ends the typing checks the same words again, and tells of the failure itself.
            if (isTyped && isChecking)
                return;

            isChecking = false;
            ResqusetTool.TellFailure(error);
        });

    private void Create()
    {
        Log.Info("信息检测通过  可以创建");
        if (Bag.GetMoney(MoneyType.Diamond) < GuildProxy.CreationFee)
        {
            KVX.Rule.Base.PopupMessage("创建公会需要花费100喵星石，您的喵星石不足！", "取消", "去商城",
                null, () => MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, GuildProxy.CreationFee), isBadNews: true);
            return;
        }

        guildProxy.CreateGuild(new GuildCreatRequest
        {
            names = holder.inputName.Text,
            headid = GuildIconData.IdOf(holder.currentIcon),
            contents = holder.inputDec.Text,
            types = GuildDoor.FromName(holder.typetext.Text),
            ulv = holder.levelText.Text,
            uid = User.data.userId,
        });
    }
}
