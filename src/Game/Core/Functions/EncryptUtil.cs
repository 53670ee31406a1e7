using System.Security.Cryptography;
using System.Text;

namespace KVX;

/// <summary>Digests and encryption of texts.</summary>
public static partial class EncryptUtil
{
    /// <summary>
    /// AES in CBC mode. The operations named AES fill the last block with zeros and their count;
    /// the others use the standard padding.
    /// </summary>
    public static partial class AES
    {
        /// <summary>A setting: the initialisation vector of the operations that are given none.</summary>
        public static byte[] InitialVector { get; set; } = new byte[16];

        public static Aes Create(string key, string iv)
        {
            var aes = WithKey(key);
            aes.IV = Encoding.UTF8.GetBytes(iv);
            return aes;
        }

        private static Aes WithKey(string key)
        {
            var aes = Aes.Create();
            aes.Key = Encoding.UTF8.GetBytes(key);
            return aes;
        }
    }
}
