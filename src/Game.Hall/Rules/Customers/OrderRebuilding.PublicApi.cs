/*
 * Restores a day's orders and the words said with them from one saved string, whose entries belong
 * by position to the customers' ids. In each entry, Read turns the part before '!' into an
 * OrderOfZodizi, and GetWord takes the ids behind it to repeat the same words. If Read had to
 * replace a drink, those ids are dropped, new ones are drawn, and needSave tells the caller. A
 * second method merges the codes of two drinks digit by digit.
 */
using KVX;
using QVFW;
using static CustomerManager;

public static partial class OrderRebuilding
{
    extension(CustomerManager manager)
    {
        /// <param name="allString">The orders' texts, separated by spaces.</param>
        /// <param name="needSave">Whether a drink had to be replaced, as its recipe isn't on the menu any more.</param>
        [PublicAPI]
        public void GetOrder2(
            ref string zodiziLvs, ref string zodiziKinds, string allString, string customersId,
            out List<string> FirstWords, out List<OrderOfZodizi?> orders, out bool needSave, GameTypeEnum levelCategory)
        {
            FirstWords = [];
            orders = [];
            needSave = false;

            // These reach the ref strings only at normal and help levels; at others the caller's
            // values stay as they were.
            List<string> levels = [], kinds = [];
            string[] stored = allString.Split(' '), customers = customersId.Split(' ');
            for (int i = 0; i < Math.Min(stored.Length, customers.Length); i++)
            {
                if (stored[i] is "" or "null" || ResourceManager.EditorCommon.GetRoleEditorDataByNo(customers[i]) is not { } customer)
                    continue;

                string[] parts = stored[i].Split('!');
                if (parts[1].Split('#') is [_, _, var level, var category, ..])
                {
                    levels.Add(level);
                    kinds.Add(manager.ZodiziToZodiziIndex2(Cell.Number(category)));
                }

                var order = manager.Read(parts[0], out bool isChanged);
                order.customerID = customer.id;
                // Numbered by the place in the saved text, not in orders: if the first of three
                // entries is "null", the others still get 2 and 3.
                order.orderID = $"{i + 1}";
                // The rebuilt text ends in a bare '!', which makes GetWord draw new words for the
                // new drinks.
                order.AllString = isChanged
                    ? $"{order.sayHello}#{order.cupSizeDemand}#{order.zodiziCategory}#{order.DemandString}!"
                    : stored[i];
                needSave |= isChanged;
                FirstWords.AddRange(manager.GetWord(order.AllString, customer, out string drawn, GameRule.Common.Day.GetNextDay(), i));
                order.AllString += drawn;
                orders.Add(order);
            }

            if (levelCategory is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel))
                return;

            zodiziLvs = string.Join(' ', levels);
            zodiziKinds = string.Join(' ', kinds);
        }

        /// <summary>The code of what the first two drinks have in common.</summary>
        [PublicAPI]
        public string GetNeedZodiziCategoryOfZodizis(List<string> needZodiziCategory) => needZodiziCategory is [var first, var second, ..]
            ? string.Concat(first.Select((digit, i) => digit != '0' && i < second.Length && second[i] != '0' ? '1' : '0'))
            : needZodiziCategory[0];
    }
}
