namespace VelModule.Lynxwood;

/// <summary>What every page, popup and overlay hears as it comes and goes.</summary>
public interface IHandler
{
    /// <param name="param">What whoever opens it has passed.</param>
    void OnWillEnter(object? param);

    /// <inheritdoc cref="OnWillEnter"/>
    void OnDidEnter(object? param);

    void OnWillLeave();

    void OnDidLeave();
}
