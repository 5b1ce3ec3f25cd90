using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Korvanta.Data;

/// <summary>A protected 32-bit integer.</summary>
public sealed class SecureInt : DescribedValue, IComparable
{
    string data = "";

    public SecureInt() => setValue(0);
    public SecureInt(int value) => setValue(value);
    public SecureInt(long value) => setValue(unchecked((int)value));
    public SecureInt(string? value) => SetText(value);

    public int getValue()
    {
        var masked = data;
        if (masked is { Length: <= longestNumber })
        {
            Span<char> text = stackalloc char[masked.Length];
            XOREncryption.Unmask(masked, text);
            if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) return value;
        }
        ReportTampering();
        return 0;
    }

    public void setValue(int value)
    {
        Span<char> text = stackalloc char[longestNumber];
        value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
        data = XOREncryption.Mask(text[..length]);
    }

    public static implicit operator SecureInt(long value) => new(value);
    public static implicit operator SecureInt(string? value) => new(value);
    public static implicit operator int(SecureInt? value) => value?.getValue() ?? 0;
    public static implicit operator long(SecureInt? value) => value?.getValue() ?? 0;

    [return: NotNullIfNotNull(nameof(value))]
    public static implicit operator string?(SecureInt? value) => value?.ToString();

    public static SecureInt operator +(SecureInt? a, SecureInt? b) => new(unchecked((int)a + (int)b));
    public static SecureInt operator -(SecureInt? a, SecureInt? b) => new(unchecked((int)a - (int)b));
    public static SecureInt operator *(SecureInt? a, SecureInt? b) => new(unchecked((int)a * (int)b));

    /// <summary>Division by zero gives zero.</summary>
    public static SecureInt operator /(SecureInt? a, SecureInt? b) => (int)b is var divisor and not 0 ? new((long)a / divisor) : new(0);

    public static string operator +(SecureInt? a, string? b) => (int)a + b;

    // Without this, a text before the plus would be read as a number.
    public static string operator +(string? a, SecureInt? b) => a + (int)b;

    public static bool operator ==(SecureInt? a, int b) => (int)a == b;
    public static bool operator !=(SecureInt? a, int b) => (int)a != b;

    public override bool Equals(object? other) => other is SecureInt value && value.getValue() == getValue();
    public override int GetHashCode() => getValue().GetHashCode();

    public int CompareTo(object? other) => other switch
    {
        null => 0,
        SecureInt value => getValue().CompareTo(value.getValue()),
        _ => throw new ArgumentException("CompareTo() - argument must be SecureInt"),
    };

    public override string ToString() => getValue().ToString(CultureInfo.InvariantCulture);
    public string ToString(string? format) => ToString(format, null);
    public string ToString(IFormatProvider? provider) => ToString(null, provider);
    public override string ToString(string? format, IFormatProvider? provider) =>
        getValue().ToString(format, provider ?? CultureInfo.InvariantCulture);

    public override int ToInt32(IFormatProvider? provider) => getValue();
    public override long ToInt64(IFormatProvider? provider) => getValue();
    public override object ToType(Type conversionType, IFormatProvider? provider) => Convert.ChangeType(getValue(), conversionType, provider);

    protected override string XmlText => ToString();

    protected override void SetText(string? text) =>
        setValue(text == null ? 0 : int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture));
}
