namespace VelModule.StoreUpdateBase;

/// <summary>Opens the store's own page or window for updating the game.</summary>
public interface ISystemUpdatePopupHandler
{
    bool IsAvailable();

    Task Show();
}
