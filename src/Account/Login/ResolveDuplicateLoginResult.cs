namespace VovUzorudid.Helios;

public enum ResolveDuplicateLoginResult
{
    /// <summary>This device keeps its account, and the sign-in goes over to it.</summary>
    SelectClient,

    /// <summary>This device goes over to the account that has the sign-in.</summary>
    SelectServer,

    /// <summary>It couldn't be asked or done.</summary>
    Error,

    /// <summary>The player has put it off.</summary>
    None,
}
