using System.Text;

namespace Korvanta.Core;

/// <summary>Bytes as a table: sixteen a line, in hex and as characters.</summary>
public static class HexPPrinter
{
    public const int HexLineLength = 16;
    public const string HexBlockSeparator = "  ";

    const int half = HexLineLength / 2;

    public static string ByteArrayToString(byte[] b)
    {
        ArgumentNullException.ThrowIfNull(b);
        var text = new StringBuilder();
        for (var at = 0; at < b.Length; at += HexLineLength)
        {
            if (at > 0) text.Append('\n');
            var length = Math.Min(HexLineLength, b.Length - at);
            Column(text, b, at, Math.Min(length, half));
            Column(text, b, at + half, Math.Max(length - half, 0));
            ByteToASCII(text, b, at, length);
            text.Append(' ', HexLineLength - length);
        }
        return text.ToString();
    }

    public static void ByteToHex(StringBuilder sb, byte[] b, int offset, int len)
    {
        for (var i = 0; i < len; i++) sb.Append(i > 0 ? " " : "").Append(b[offset + i].ToString("X2"));
    }

    public static void ByteToASCII(StringBuilder sb, byte[] b, int offset, int len)
    {
        for (var i = 0; i < len; i++) sb.Append(b[offset + i] is >= 32 and < 127 and var letter ? (char)letter : '.');
    }

    static void Column(StringBuilder text, byte[] bytes, int offset, int length)
    {
        var start = text.Length;
        ByteToHex(text, bytes, offset, length);
        text.Append(' ', half * 3 - 1 - (text.Length - start)).Append(HexBlockSeparator);
    }
}
