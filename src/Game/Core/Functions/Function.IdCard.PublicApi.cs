namespace KVX;

public static partial class Function
{
    public static partial class IdCard
    {
        [PublicAPI]
        public static string GetNewNo(string pIdCardNo) => pIdCardNo;
    }
}
