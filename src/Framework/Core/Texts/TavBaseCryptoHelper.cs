using System.Security.Cryptography;
using System.Text;

namespace Tav.Base;

public static class TavBaseCryptoHelper
{
    /// <summary>A short name for a text, in 32 hexadecimal digits. It protects nothing.</summary>
    public static string MD5Hash(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
