namespace VelModule.StoreUpdateBase;

/// <summary>Opens the store's own way to update the game.</summary>
public interface ISystemUpdatePopupHandler
{
    bool IsAvailable();

    Task Show();
}
