namespace VovUzorudid.Helios;

public enum ResolveDuplicateLoginResult
{
    /// <summary>This device keeps its account, and the sign-in is linked to it.</summary>
    SelectClient,

    /// <summary>This device switches to the account that the player's social sign-in is linked to.</summary>
    SelectServer,

    /// <summary>The player couldn't be asked, or the choice couldn't be carried out.</summary>
    Error,

    /// <summary>The player closed the question without choosing.</summary>
    None,
}
