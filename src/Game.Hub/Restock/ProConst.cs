namespace PurchaseScene;

/// <summary>The names of the restock screen.</summary>
public static class ProConst
{
    public static class ConstValue
    {
        /// <summary>Diamonds for each minute that a lorry is hurried.</summary>
        public const float FastPurchaseStar = 0.2f;
    }

    public static class UIForm
    {
        public const string PurchaseMain_FROMS = "PurchaseMainUIForm";
        public const string StartPurchase_FROMS = "StartPurchaseUIForm";
        public const string FastTransport_FROMS = "FastTransportUIForm";
        public const string FinishPurchase_FROMS = "FinishPurchaseUIForm";
        public const string TicketShop_FROMS = "TicketShopUIForm";
        public const string BuyTicket_FROMS = "BuyTicketUIForm";
        public const string FastTransport4Guide_FROMS = "FastTransport4GuideUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_ShowPurchase = "ShowPurchase";
        public const string COMMAND_UnlockPurchase = "UnlockPurchase";
        public const string COMMAND_StartPurchase = "StartPurchase";
        public const string COMMAND_FinishPurchase = "FinishPurchase";
        public const string COMMAND_FastPurchase = "FastPurchase";
        public const string COMMAND_PurchaseTimeout = "PurchaseTimeout";
        public const string COMMAND_AddPurchase = "AddPurchase";
        public const string COMMAND_BuyTicket = "BuyTicket";
    }

    public static class NotifyType
    {
        public const string COMMAND_InitPurchase = "InitPurchase";
        public const string COMMAND_UpdatePurchaseTime = "UpdatePurchaseTime";
        public const string COMMAND_UpdatePurchaseTicket = "UpdatePurchaseTicket";
        public const string COMMAND_ShowFastPurchase = "ShowFastPurchase";
        public const string COMMAND_FastPurchaseWithAD = "FastPurchaseWithAD";
        public const string COMMAND_FastPurchaseWithStar = "FastPurchaseWithStar";
        public const string COMMAND_FinishCostUpdate = "FinishCostUpdate";
        public const string COMMAND_Finish1Purchase = "Finish1Purchase";
        public const string COMMAND_FinishAllPurchase = "FinishAllPurchase";
        public const string COMMAND_ShowTicketShop = "ShowTicketShop";
        public const string COMMAND_ShowBuyTicketShop = "ShowBuyTicketShop";
        public const string COMMAND_BuyTicketCost = "BuyTicketCost";
        public const string COMMAND_UnLockPurchaseCost = "UnLockPurchaseCost";
        public const string COMMAND_UnLockPurchaseSlot = "UnLockPurchaseSlot";
    }

    public static class MessageType
    {
        public const string MESSAGE_PurchaseTimeout = "PurchaseTimeout";
        public const string MESSAGE_ItemButtonClick = "ItemButtonClick";
        public const string MESSAGE_LeftTimeCounter = "LeftTimeCounter";
    }

    public static class MessageName
    {
        public const string MESSAGE_LockItem = "LockItem";
        public const string MESSAGE_TicketItem = "TicketItem";
        public const string MESSAGE_PurchaseFinish = "PurchaseFinish";
        public const string MESSAGE_PurchaseFast = "PurchaseFast";

        /// <summary>The blank at the end belongs to the name.</summary>
        public const string MESSAGE_TickeShoptItem = "TickeShoptItem ";
    }
}
