namespace VelModule.Lynxwood;

/// <summary>Callbacks of every page, popup and overlay when it opens and closes.</summary>
public interface IHandler
{
    /// <param name="param">Parameter from the code that opens the screen.</param>
    void OnWillEnter(object? param);

    /// <inheritdoc cref="OnWillEnter"/>
    void OnDidEnter(object? param);

    void OnWillLeave();

    void OnDidLeave();
}
