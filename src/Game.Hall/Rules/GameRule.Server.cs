using ClientDefine;
using QVFW;
using static NetEntity;

public static partial class GameRule
{
    /// <summary>What the server corrects in a player's saves. The next save of each record writes it.</summary>
    public static class Server
    {
        private const int Adds = 1;

        public static void Modify(OptionRecordResult corrections)
        {
            foreach (var option in corrections.optionList ?? [])
            {
                int value = Cell.Number(option.OpValue);
                bool adds = option.OpType == Adds;
                switch (option.OpName, option.OpKey)
                {
                    case ("player.json", nameof(Store.Player.allIncome)) when adds:
                        ClientDefineFunction.AddCoin(HallPlayer, value, autosave: false);
                        break;
                    case ("player.json", nameof(Store.Player.allIncome)):
                        HallPlayer.allIncome = value;
                        break;
                    case ("player.json", nameof(Store.Player.power)):
                        HallPlayer.power = adds ? HallPlayer.power + value : value;
                        break;
                    case ("user.json", nameof(Store.User.accountStatus)):
                        ProxyCollection.userProxy.data!.accountStatus = value;
                        break;
                }
            }
        }
    }
}
