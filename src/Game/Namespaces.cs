// Keeps the shared usings valid while a folder is still empty. A line goes when its folder has types.
namespace Korvanta.Analytics { }
namespace Korvanta.Home { }
namespace Korvanta.Match.Actors { }
namespace Korvanta.Match.Arena { }
namespace Korvanta.Match.Flow { }
namespace Korvanta.Match.Sim { }
namespace Korvanta.Platform { }
namespace Korvanta.Screens { }
namespace Korvanta.Services { }
namespace Korvanta.Superstars { }
namespace Korvanta.Transactions { }
namespace Korvanta.Ui { }
