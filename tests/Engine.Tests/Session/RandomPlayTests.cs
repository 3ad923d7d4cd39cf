namespace Dovudaz.Tests.Session;

public sealed class RandomPlayTests : RandomPlay;
