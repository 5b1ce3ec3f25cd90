// Keeps the shared usings valid while a folder is still empty. A line goes when its folder has types.
namespace Korvanta.Match.Arena { }
namespace Korvanta.Match.Flow { }
namespace Korvanta.Match.Sim { }
namespace Korvanta.Screens { }
namespace Korvanta.Superstars { }
namespace Korvanta.Transactions { }
