using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Korvanta.Data;

/// <summary>A protected date and time. Keeps whole seconds and forgets the time zone.</summary>
public sealed class SecureDate : DescribedValue
{
    const string format = "MM/dd/yyyy HH:mm:ss";

    string data = "";

    public SecureDate() => setValue(default);
    public SecureDate(DateTime value) => setValue(value);

    public DateTime getValue()
    {
        var masked = data;
        if (masked is { Length: <= longestNumber })
        {
            Span<char> text = stackalloc char[masked.Length];
            XOREncryption.Unmask(masked, text);
            if (DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var value)) return value;
        }
        ReportTampering();
        return default;
    }

    public void setValue(DateTime value)
    {
        Span<char> text = stackalloc char[longestNumber];
        value.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        data = XOREncryption.Mask(text[..length]);
    }

    public static implicit operator SecureDate(DateTime value) => new(value);
    public static implicit operator SecureDate(string? value) => new(Parse(value!));
    public static implicit operator DateTime(SecureDate? value) => value?.getValue() ?? default;

    [return: NotNullIfNotNull(nameof(value))]
    public static implicit operator string?(SecureDate? value) => value?.ToString();

    public static TimeSpan operator -(SecureDate? a, SecureDate? b) => (DateTime)a - (DateTime)b;
    public static TimeSpan operator -(SecureDate? a, DateTime b) => (DateTime)a - b;
    public static DateTime operator +(SecureDate? a, TimeSpan b) => (DateTime)a + b;

    public static bool operator ==(SecureDate? a, DateTime b) => (DateTime)a == b;
    public static bool operator !=(SecureDate? a, DateTime b) => (DateTime)a != b;
    public static bool operator >(SecureDate a, SecureDate b) => a.getValue() > b.getValue();
    public static bool operator <(SecureDate a, SecureDate b) => a.getValue() < b.getValue();
    public static bool operator >=(SecureDate a, SecureDate b) => a.getValue() >= b.getValue();
    public static bool operator <=(SecureDate a, SecureDate b) => a.getValue() <= b.getValue();
    public static bool operator >(SecureDate a, DateTime b) => a.getValue() > b;
    public static bool operator <(SecureDate a, DateTime b) => a.getValue() < b;
    public static bool operator >=(SecureDate a, DateTime b) => a.getValue() >= b;
    public static bool operator <=(SecureDate a, DateTime b) => a.getValue() <= b;

    public override bool Equals(object? other) => other is SecureDate value && value.getValue() == getValue();
    public override int GetHashCode() => data.GetHashCode();

    public override string ToString() => getValue().ToString(format, CultureInfo.InvariantCulture);
    public string ToString(string? format) => ToString(format, null);
    public string ToString(IFormatProvider? provider) => getValue().ToString(CultureInfo.InvariantCulture);
    public override string ToString(string? format, IFormatProvider? provider) =>
        getValue().ToString(format, provider ?? CultureInfo.InvariantCulture);

    public override TypeCode GetTypeCode() => TypeCode.DateTime;
    public override DateTime ToDateTime(IFormatProvider? provider) => getValue();
    public override object ToType(Type conversionType, IFormatProvider? provider) => Convert.ChangeType(getValue(), conversionType, provider);

    protected override string XmlText => ToString();
    protected override void SetText(string? text) => setValue(text == null ? default : Parse(text));

    // A text with a time zone becomes UTC, never the computer's local time.
    static DateTime Parse(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
}
