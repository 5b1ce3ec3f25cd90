using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Korvanta.Data;

/// <summary>A protected float. Keeps seven digits.</summary>
public sealed class SecureFloat : DescribedValue, IComparable
{
    const string format = "G7";
    const NumberStyles style = NumberStyles.Float | NumberStyles.AllowThousands;

    string data = "";

    public SecureFloat() => setValue(0);
    public SecureFloat(float value) => setValue(value);
    public SecureFloat(string? value) => SetText(value);

    public float getValue()
    {
        var masked = data;
        if (masked is { Length: <= longestNumber })
        {
            Span<char> text = stackalloc char[masked.Length];
            XOREncryption.Unmask(masked, text);
            if (float.TryParse(text, style, CultureInfo.InvariantCulture, out var value)) return value;
        }
        ReportTampering();
        return 0;
    }

    public void setValue(float value)
    {
        Span<char> text = stackalloc char[longestNumber];
        value.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        data = XOREncryption.Mask(text[..length]);
    }

    public static implicit operator SecureFloat(float value) => new(value);
    public static implicit operator SecureFloat(string? value) => new(value);
    public static implicit operator float(SecureFloat? value) => value?.getValue() ?? 0;

    [return: NotNullIfNotNull(nameof(value))]
    public static implicit operator string?(SecureFloat? value) => value?.ToString();

    public static SecureFloat operator +(SecureFloat? a, SecureFloat? b) => new((float)a + (float)b);
    public static SecureFloat operator -(SecureFloat? a, SecureFloat? b) => new((float)a - (float)b);
    public static SecureFloat operator *(SecureFloat? a, SecureFloat? b) => new((float)a * (float)b);
    public static SecureFloat operator /(SecureFloat? a, SecureFloat? b) => new((float)a / (float)b);
    public static string operator +(SecureFloat? a, string? b) => string.Create(CultureInfo.InvariantCulture, $"{(float)a}{b}");

    // Without this, a text before the plus would be read as a number.
    public static string operator +(string? a, SecureFloat? b) => string.Create(CultureInfo.InvariantCulture, $"{a}{(float)b}");

    public static bool operator ==(SecureFloat? a, float b) => (float)a == b;
    public static bool operator !=(SecureFloat? a, float b) => (float)a != b;

    public override bool Equals(object? other) => other is SecureFloat value && value.getValue() == getValue();
    public override int GetHashCode() => getValue().GetHashCode();

    public int CompareTo(object? other) => other switch
    {
        null => 0,
        SecureFloat value => getValue().CompareTo(value.getValue()),
        _ => throw new ArgumentException("CompareTo() - argument must be SecureFloat"),
    };

    public override string ToString() => getValue().ToString(CultureInfo.InvariantCulture);
    public string ToString(string? format) => ToString(format, null);
    public string ToString(IFormatProvider? provider) => ToString(null, provider);
    public override string ToString(string? format, IFormatProvider? provider) =>
        getValue().ToString(format, provider ?? CultureInfo.InvariantCulture);

    public override int ToInt32(IFormatProvider? provider) => (int)getValue();
    public override long ToInt64(IFormatProvider? provider) => (int)getValue();
    public override object ToType(Type conversionType, IFormatProvider? provider) => Convert.ChangeType(getValue(), conversionType, provider);

    protected override string XmlText => getValue().ToString(format, CultureInfo.InvariantCulture);

    protected override void SetText(string? text) =>
        setValue(text == null ? 0 : float.Parse(text, style, CultureInfo.InvariantCulture));
}
