using System.Globalization;
using System.Text.Json;

namespace VovUzorudid.Mirrorleaf;

/// <summary>A part of the saved game.</summary>
/// <param name="index">Index among the parts of this kind. -1 if there is only one.</param>
public abstract class DataObjectBase(string converterKey, int index = -1)
{
    protected static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public string Key { get; } = KeyOf(converterKey, index);

    public string ConverterKey { get; } = converterKey;

    public int Index { get; } = index;

    public static string KeyOf(string converterKey, int index) =>
        index < 0 ? converterKey : string.Create(CultureInfo.InvariantCulture, $"{converterKey}@{index}");

    public string ToJsonStr() => JsonSerializer.Serialize(this, GetType(), Options);
}
