namespace VelModule.StoreUpdateBase;

/// <summary>Leads the player to a newer version, in the way of the place from which he has the game.</summary>
public interface ISystemUpdatePopupHandler
{
    bool IsAvailable();

    Task Show();
}
