using System.Security.Cryptography;
using System.Text;

namespace KVX;

public static partial class EncryptUtil
{
    /// <summary>The digest of the text's UTF-8 bytes in upper-case hexadecimal digits.</summary>
    [PublicAPI]
    public static string MD5(string content) =>
        Convert.ToHexString(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(content)));

    /// <inheritdoc cref="MD5"/>
    [PublicAPI]
    public static string SHA1(string content) =>
        Convert.ToHexString(System.Security.Cryptography.SHA1.HashData(Encoding.UTF8.GetBytes(content)));

    /// <summary>Changes the content in place; the key is at least as long.</summary>
    [PublicAPI]
    public static char[] XOR(char[] content, char[] key)
    {
        for (int i = 0; i < content.Length; i++)
            content[i] ^= key[i];

        return content;
    }

    /// <summary>Repeats the key over the content; a second time gives the content back.</summary>
    [PublicAPI]
    public static string XOR(string content, string secretKey) =>
        string.Concat(content.Select((c, i) => (char)(c ^ secretKey[i % secretKey.Length])));

    public static partial class AES
    {
        private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

        [PublicAPI]
        public static byte[] AESEncrypt(string plainText, string strKey, string strIv) =>
            Encrypt(Encoding.UTF8.GetBytes(plainText), strKey, Encoding.UTF8.GetBytes(strIv));

        [PublicAPI]
        public static byte[] AESEncrypt(byte[] inputByteArray, string strKey) => Encrypt(inputByteArray, strKey, InitialVector);

        [PublicAPI]
        public static byte[] AESDecrypt(byte[] cipherText, string strKey)
        {
            using var aes = WithKey(strKey);
            byte[] padded = aes.DecryptCbc(cipherText, InitialVector, PaddingMode.None);
            int length = padded.Length == 0 ? -1 : padded.Length - padded[^1] - 1;
            return length < 0 || padded[^1] > 15
                ? throw new CryptographicException("The text is damaged or was encrypted with another key.")
                : padded[..length];
        }

        [PublicAPI]
        public static byte[] Encryptor(byte[] bs, string key, string iv)
        {
            using var aes = Create(key, iv);
            return aes.EncryptCbc(bs, aes.IV);
        }

        [PublicAPI]
        public static byte[] Decryptor(byte[] bs, string key, string iv)
        {
            using var aes = Create(key, iv);
            return aes.DecryptCbc(bs, aes.IV);
        }

        /// <summary>
        /// 32 random characters up to the number 255. Half of them take two bytes in UTF-8, so the operations here refuse such a key.
        /// </summary>
        [PublicAPI]
        public static string GenerateKey() =>
            string.Create(32, 0, static (key, _) =>
            {
                foreach (ref char c in key)
                    c = (char)RandomNumberGenerator.GetInt32(256);
            });

        /// <summary>16 random letters and digits, for a key or a vector.</summary>
        [PublicAPI]
        public static string GenerateRandomKeys() => RandomNumberGenerator.GetString(Letters, 16);

        /// <summary>Self-test: a text of several blocks comes back from its encryption whole.</summary>
        [PublicAPI]
        public static bool Encrypt222()
        {
            const string Text = "喵喵咖啡馆今天也要好好营业，给每一只猫咪添满猫粮。";
            string key = GenerateRandomKeys();
            string read = Encoding.UTF8.GetString(AESDecrypt(AESEncrypt(Encoding.UTF8.GetBytes(Text), key), key));
            return Compare(Text, read);
        }

        /// <summary>Self-test: the same with the standard padding and vectors that the caller chooses.</summary>
        [PublicAPI]
        public static bool TestAes()
        {
            const string Text = "0123456789abcdef";
            string key = GenerateRandomKeys(), iv = GenerateRandomKeys();
            string read = Encoding.UTF8.GetString(Decryptor(Encryptor(Encoding.UTF8.GetBytes(Text), key, iv), key, iv));
            return Compare(Text, read);
        }

        [PublicAPI]
        private static byte[] Encrypt(byte[] input, string key, byte[] iv)
        {
            byte[] padded = new byte[(input.Length / 16 * 16) + 16];
            input.CopyTo(padded, 0);
            padded[^1] = (byte)(padded.Length - input.Length - 1);
            using var aes = WithKey(key);
            return aes.EncryptCbc(padded, iv, PaddingMode.None);
        }

        private static bool Compare(string text, string read)
        {
            bool isSame = text == read;
            Engine.Log.Info($"{text} -> {read}: {isSame}");
            return isSame;
        }
    }
}
