namespace Dovudaz;

/// <summary>A rule that levels are checked against.</summary>
public interface ILevelVerify
{
    string Name { get; }

    /// <param name="controller">The loaded level, before play.</param>
    LevelVerifyResult CheckLevel(IGameController controller);
}

public sealed class AllLevelVerifyResult
{
    public int ErrorCount { get; private set; }

    public int WarningCount { get; private set; }

    /// <summary>Messages of the checks, by the name of the level.</summary>
    public Dictionary<string, List<string>> OutputData { get; } = [];

    public void Add(string level, string message, bool isError)
    {
        if (isError) ErrorCount++;
        else WarningCount++;
        if (!OutputData.TryGetValue(level, out var messages)) OutputData.Add(level, messages = []);
        messages.Add(message);
    }
}

/// <summary>Errors and warnings of one level, in the order they were found.</summary>
public sealed class LevelVerifyResult
{
    private readonly List<LevelFlaw> _flaws = [];

    public IReadOnlyList<LevelFlaw> Flaws => _flaws;

    /// <summary>Problems that may be intended.</summary>
    public IReadOnlyList<string> WarningMessages => [.. _flaws.Where(flaw => !flaw.IsError).Select(flaw => $"{flaw}")];

    /// <summary>Problems that make the level unplayable.</summary>
    public IReadOnlyList<string> ErrorMessages => [.. _flaws.Where(flaw => flaw.IsError).Select(flaw => $"{flaw}")];

    /// <param name="text">Text of the message. {thing} stands for the name of the entity.</param>
    /// <param name="tile">The tile concerned, if it is a single one.</param>
    /// <param name="thing">The entity that the message is about.</param>
    public void AddWarning(string text, Tile? tile = null, Entity? thing = null) => _flaws.Add(new(text, IsError: false, tile, thing));

    /// <inheritdoc cref="AddWarning"/>
    public void AddError(string text, Tile? tile = null, Entity? thing = null) => _flaws.Add(new(text, IsError: true, tile, thing));
}
