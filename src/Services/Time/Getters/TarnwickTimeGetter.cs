using System.Globalization;
using Tarnwick;

namespace VelModule.TimeUtility.Implements;

/// <summary>Gets the time from the server of the game's makers.</summary>
internal sealed class TarnwickTimeGetter : BaseTimeGetter
{
    /// <summary>Format of the server's answer, in UTC.</summary>
    public const string Format = "yyyyMMddHHmmss";

    public override string Url => PlatformContext.ConfigurationTable.TimeUrl;

    public override async Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime()
    {
        var (error, text) = await Ask();
        var isTime = DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, default, out var time);
        return (error.IsOk && isTime, time, 0);
    }
}
