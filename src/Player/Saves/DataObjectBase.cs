using System.Globalization;
using System.Text.Json;

namespace VovUzorudid.Mirrorleaf;

/// <summary>A part of the player's game as it is kept a second time, elsewhere.</summary>
/// <param name="converterKey">Its kind.</param>
/// <param name="index">Which one of its kind; -1 where there is only one.</param>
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
