using System.Security.Cryptography;
using System.Text;

namespace Korvanta.Data;

public static class HashUtils
{
    public static string CreateSHA256Hash(string textToHash) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(textToHash)));
}
