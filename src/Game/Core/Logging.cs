namespace Korvanta.Core;

/// <summary>Named loggers in a tree of dotted names, with levels, filters and handlers. Sets itself up at the first use.
/// A package doesn't call it: it has a logger class of its own, built on <see cref="LoggerSingleton{T}"/>.</summary>
public static partial class Logging
{
    public const int NOTSET = 0, DEBUG = 10, INFO = 20, WARN = 30, ERROR = 40, CRITICAL = 50;

    static readonly Dictionary<string, ILogger> loggers = [];
    static readonly List<Action> destructors = [];
    static ILogger root = new Logger("");
    static IFormatter? defaultFormatter;
    static int disable;
    static volatile bool initialised;

    public static IFormatter DefaultFormatter { get => defaultFormatter ??= new SimpleFormatter(); set => defaultFormatter = value; }

    public static string GetLevelName(int level) => level switch
    {
        NOTSET => "NOTSET", DEBUG => "DEBUG", INFO => "INFO", WARN => "WARN", ERROR => "ERROR", CRITICAL => "CRITICAL",
        _ => level.ToString(System.Globalization.CultureInfo.InvariantCulture),
    };

    /// <summary>The logger of this full name, made with all that stand above it. No name means the root.</summary>
    public static ILogger GetLogger(string? name)
    {
        Initialize();
        if (string.IsNullOrEmpty(name)) return root;
        if (loggers.TryGetValue(name, out var known)) return known;
        var dot = name.LastIndexOf('.');
        var logger = new Logger(name) { Parent = dot > 0 ? GetLogger(name[..dot]) : root };
        return loggers[name] = logger;
    }

    public static IReadOnlyList<ILogger> GetLoggers()
    {
        Initialize();
        return [root, .. loggers.Values];
    }

    /// <summary>Drops every record up to this level, whatever the loggers say.</summary>
    public static void Disable(int level)
    {
        Initialize();
        disable = level;
    }

    public static int GetDisableLevel()
    {
        Initialize();
        return disable;
    }

    public static void Log(int level, string format, params object?[] args) => GetLogger(null).Log(level, format, args);
    public static void Log(EngineObject? context, int level, string format, params object?[] args) => GetLogger(null).Log(context, level, format, args);
    public static void Debug(string format, params object?[] args) => Log(DEBUG, format, args);
    public static void Info(string format, params object?[] args) => Log(INFO, format, args);
    public static void Warn(string format, params object?[] args) => Log(WARN, format, args);
    public static void Error(string format, params object?[] args) => Log(ERROR, format, args);
    public static void Critical(string format, params object?[] args) => Log(CRITICAL, format, args);
    public static void Debug(EngineObject? context, string format, params object?[] args) => Log(context, DEBUG, format, args);
    public static void Info(EngineObject? context, string format, params object?[] args) => Log(context, INFO, format, args);
    public static void Warn(EngineObject? context, string format, params object?[] args) => Log(context, WARN, format, args);
    public static void Error(EngineObject? context, string format, params object?[] args) => Log(context, ERROR, format, args);
    public static void Critical(EngineObject? context, string format, params object?[] args) => Log(context, CRITICAL, format, args);

    public static void Initialize()
    {
        if (initialised) return;
        root = new Logger("");
        root.SetLevel(WARN);
        // Set before the configuration is applied: that asks for loggers.
        initialised = true;
        try { ApplyConfig(); }
        catch
        {
            Destroy();
            throw;
        }
    }

    /// <summary>The next use sets everything up again.</summary>
    public static void Destroy()
    {
        if (!initialised) return;
        EngineLogLogger.ReleaseLogCallback();
        foreach (var action in destructors.ToArray()) action();
        destructors.Clear();
        foreach (var logger in loggers.Values) DestroyLogger(logger);
        loggers.Clear();
        DestroyLogger(root);
        config = null;
        fileHandler = null; // closed with the root: the next set-up opens the file anew
        disable = 0;
        defaultFormatter = null;
        initialised = false;
    }

    /// <summary>Runs once, at the next <see cref="Destroy"/>.</summary>
    public static void RegisterDestructor(Action? action)
    {
        if (action != null) destructors.Add(action);
    }

    public static void DestroyLogger(ILogger logger)
    {
        logger.Parent = null;
        logger.SetLevel(NOTSET);
        for (var i = logger.GetFilterCount() - 1; i >= 0; i--) logger.RemoveFilter(logger.GetFilter(i));
        for (var i = logger.GetHandlerCount() - 1; i >= 0; i--)
        {
            var handler = logger.GetHandler(i);
            handler.Close();
            logger.RemoveHandler(handler);
        }
    }

    public interface ILogger
    {
        string Name { get; }
        ILogger? Parent { get; set; }

        /// <summary>Whether records go on to the parent's handlers.</summary>
        bool Propagate { get; set; }

        void Log(int level, string format, params object?[] args);
        void Log(EngineObject? context, int level, string format, params object?[] args);
        bool IsEnabledFor(int level);
        void SetLevel(int level);
        int GetLevel();

        /// <summary>The own level, or the nearest one above.</summary>
        int GetEffectiveLevel();

        void AddFilter(IFilter? filter);
        void RemoveFilter(IFilter filter);
        bool Filter(LogRecord record);
        int GetFilterCount();
        IFilter GetFilter(int i);
        void AddHandler(IHandler? handler);
        void RemoveHandler(IHandler handler);
        int GetHandlerCount();
        IHandler GetHandler(int i);
        void CallHandlers(LogRecord record);

        void Debug(string format, params object?[] args) => Log(DEBUG, format, args);
        void Info(string format, params object?[] args) => Log(INFO, format, args);
        void Warn(string format, params object?[] args) => Log(WARN, format, args);
        void Error(string format, params object?[] args) => Log(ERROR, format, args);
        void Critical(string format, params object?[] args) => Log(CRITICAL, format, args);
        void Debug(EngineObject? context, string format, params object?[] args) => Log(context, DEBUG, format, args);
        void Info(EngineObject? context, string format, params object?[] args) => Log(context, INFO, format, args);
        void Warn(EngineObject? context, string format, params object?[] args) => Log(context, WARN, format, args);
        void Error(EngineObject? context, string format, params object?[] args) => Log(context, ERROR, format, args);
        void Critical(EngineObject? context, string format, params object?[] args) => Log(context, CRITICAL, format, args);
    }

    public interface IFilter
    {
        /// <summary>True lets the record through.</summary>
        bool Filter(LogRecord record);
    }

    public interface IHandler
    {
        void Handle(LogRecord record);
        void Emit(LogRecord record);
        void SetLevel(int level);
        int GetLevel();
        void AddFilter(IFilter? filter);
        void RemoveFilter(IFilter filter);
        int GetFilterCount();
        IFilter GetFilter(int i);
        void SetFormatter(IFormatter? formatter);
        void Close();
    }

    public interface IFormatter
    {
        string Format(LogRecord record);
    }

    public struct LogRecord(string name, int level, string format, IReadOnlyList<object?> args, EngineObject? context = null)
    {
        public string Name { get; } = name;
        public int Level { get; } = level;
        public string Format { get; } = format;
        public IReadOnlyList<object?> Args { get; } = args;
        public EngineObject? Context { get; } = context;
        public Dictionary<string, object?>? Extra { get; private set; }

        public void SetExtraValue(string name, object? value) => (Extra ??= [])[name] = value;
    }

    public sealed class Logger(string? name) : ILogger
    {
        readonly Filterer filters = new();
        readonly List<IHandler> handlers = [];
        int level;

        public string Name { get; } = name ?? "";
        public ILogger? Parent { get; set; }
        public bool Propagate { get; set; } = true;

        public void Log(int level, string format, params object?[] args) => Log(null, level, format, args);

        public void Log(EngineObject? context, int level, string format, params object?[] args)
        {
            if (!IsEnabledFor(level)) return;
            var record = new LogRecord(Name, level, format, args, context);
            if (Filter(record)) CallHandlers(record);
        }

        public bool IsEnabledFor(int level) => disable < level && level >= GetEffectiveLevel();
        public void SetLevel(int level) => this.level = level;
        public int GetLevel() => level;
        public int GetEffectiveLevel() => level != NOTSET ? level : Parent?.GetEffectiveLevel() ?? NOTSET;

        public void AddFilter(IFilter? filter) => filters.AddFilter(filter);
        public void RemoveFilter(IFilter filter) => filters.RemoveFilter(filter);
        public bool Filter(LogRecord record) => filters.Filter(record);
        public int GetFilterCount() => filters.Count;
        public IFilter GetFilter(int i) => filters.GetFilter(i);

        public void AddHandler(IHandler? handler)
        {
            if (handler != null && !handlers.Contains(handler)) handlers.Add(handler);
        }

        public void RemoveHandler(IHandler handler) => handlers.Remove(handler);
        public int GetHandlerCount() => handlers.Count;
        public IHandler GetHandler(int i) => handlers[i];

        public void CallHandlers(LogRecord record)
        {
            foreach (var handler in handlers) handler.Handle(record);
            if (Propagate) Parent?.CallHandlers(record);
        }
    }

    public sealed class Filterer
    {
        readonly List<IFilter> filters = [];

        public int Count => filters.Count;
        public IFilter GetFilter(int i) => filters[i];

        public void AddFilter(IFilter? filter)
        {
            if (filter != null && !filters.Contains(filter)) filters.Add(filter);
        }

        public void RemoveFilter(IFilter filter) => filters.Remove(filter);
        public bool Filter(LogRecord record) => filters.TrueForAll(filter => filter.Filter(record));
    }

    /// <summary>Lets through the loggers of these names and all below them.</summary>
    public sealed class NameFilter(IEnumerable<string> names) : IFilter
    {
        readonly string[] names = [.. names];

        public bool Filter(LogRecord record) => Array.Exists(names, name =>
            record.Name.StartsWith(name, StringComparison.Ordinal)
            && (name.Length == 0 || name.Length == record.Name.Length || record.Name[name.Length] == '.'));
    }

    public sealed class SimpleFormatter : IFormatter
    {
        /// <summary>0 is the message, 1 the level, 2 the logger.</summary>
        public string MessageFormat { get; set; } = "{1}:{2}:{0}";

        public string Format(LogRecord record) => string.Format(MessageFormat,
            FormatMessage(record.Format, record.Args), GetLevelName(record.Level), string.IsNullOrEmpty(record.Name) ? "root" : record.Name);

        /// <summary>Without arguments the format is the message, braces and all. Bytes are shown as a table.</summary>
        public static string FormatMessage(string format, IReadOnlyList<object?> args) =>
            args.Count == 0 ? format : string.Format(format, [.. args.Select(value => value is byte[] bytes ? HexPPrinter.ByteArrayToString(bytes) : value)]);
    }
}
