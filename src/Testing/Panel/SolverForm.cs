using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>What a tester has asked the automatic player for. It is there again the next time.</summary>
public sealed class SolverForm
{
    private const string Prefix = "Probeboard_", JobNumberKey = "SolverJobNumber";

    private string _label = Stored.GetString(Prefix + "Label"); // who tries out what
    private string? _sheet;

    public string Levels { get; set; } = Stored.GetString(Prefix + nameof(Levels), $"1-{ThemeInfo.Current.MaxLevel}");

    public string Games { get; set; } = Stored.GetString(Prefix + nameof(Games), "5");

    /// <summary>The day, the number of the series, and what the tester has written behind them. He may also call it something else.</summary>
    public string Sheet
    {
        get => _sheet ?? Series + _label;
        set => (_sheet, _label) = value.StartsWith(Series, StringComparison.Ordinal) ? (null, value[Series.Length..]) : (value, _label);
    }

    public bool IsRandom { get; set; } = Stored.GetInt(Prefix + nameof(IsRandom)) == 1;
    public int RandomCount { get; set; } = Stored.GetInt(Prefix + nameof(RandomCount), 10);
    public bool Advances { get; set; } = Stored.GetInt(Prefix + nameof(Advances)) == 1;
    public float Moves { get; set; } = Stored.GetFloat(Prefix + nameof(Moves), 1);

    private static Preferences Stored => Preferences.Current;

    private static string Series => string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyyMMdd}#{Stored.GetInt(JobNumberKey, 1)}");

    public SolverSetting Read() =>
        new(Sheet, Levels, IsRandom, RandomCount, Advances, int.TryParse(Games, CultureInfo.InvariantCulture, out var games) && games > 0 ? games : 1, Moves);

    /// <summary>This series begins: the next one gets a number of its own.</summary>
    public void BeginNext()
    {
        Stored.SetString(Prefix + "Label", _label);
        Stored.SetString(Prefix + nameof(Levels), Levels);
        Stored.SetString(Prefix + nameof(Games), Games);
        Stored.SetInt(Prefix + nameof(IsRandom), IsRandom ? 1 : 0);
        Stored.SetInt(Prefix + nameof(RandomCount), RandomCount);
        Stored.SetInt(Prefix + nameof(Advances), Advances ? 1 : 0);
        Stored.SetFloat(Prefix + nameof(Moves), Moves);
        Stored.SetInt(JobNumberKey, Stored.GetInt(JobNumberKey, 1) + 1);
        Stored.Save();
    }
}
