/*
 * Lists the ids of greetings for a customer without an order, by matching gender, identity and
 * nature with table rows in which "0" is a wildcard.
 */
using ClientDefine.Editor;

public static partial class OrderWords
{
    extension(CustomerManager manager)
    {
        /// <summary>The greetings for a customer who orders nothing.</summary>
        [PublicAPI]
        public List<string> MakeHello2(RoleEditorProperty customer)
        {
            string[] natures = ThisFunction.SplitComma(customer.nature);
            // A row's nature "0" takes any own nature but "10", so a customer with only "10" needs
            // a row that lists "10".
            return [.. Tables.NoDemandOfSayHelloEditData!.datas
                .Where(row => (row.gender == $"{customer.gender}" || row.gender == "0")
                    && (row.identity == customer.identity || row.identity == "0")
                    && ThisFunction.SplitComma(row.nature)
                        .Any(nature => natures.Any(own => own == nature || (nature == "0" && own != "10"))))
                .Select(row => row.id)];
        }
    }
}
