namespace Korvanta.Kem.AOps;

/// <summary>Operations made of what is known already, of calls, and of events.</summary>
public static class Operation
{
    public static IOperation ConstantOperation(Exception? exception) => new Constant<bool, bool>(false, false, exception);
    public static IAction<TProgress> ConstantAction<TProgress>(TProgress progress, Exception? exception) => new Constant<TProgress, bool>(progress, false, exception);
    public static IFunc<TResult> ConstantFunc<TResult>(TResult result, Exception? exception) => new Constant<bool, TResult>(false, result, exception);
    public static IFunc<TProgress, TResult> ConstantFunc<TProgress, TResult>(TProgress progress, TResult result, Exception? exception) => new Constant<TProgress, TResult>(progress, result, exception);

    /// <summary>Runs it now. What it raises becomes the operation's error.</summary>
    public static IOperation FromAction(Action action)
    {
        try { action(); }
        catch (Exception error) { return ConstantOperation(error); }
        return ConstantOperation(null);
    }

    public static IFunc<TResult> FromFunc<TResult>(Func<TResult> func)
    {
        try { return ConstantFunc(func(), null); }
        catch (Exception error) { return ConstantFunc<TResult>(default!, error); }
    }

    /// <summary>Ends when the event comes, and stops listening then.</summary>
    public static IOperation FromEvent(Action<Action> subscribe, Action<Action> unsubscribe) => new Event(subscribe, unsubscribe);
    public static IFunc<T> FromEvent<T>(Action<Action<T>> subscribe, Action<Action<T>> unsubscribe) => new Event<T>(subscribe, unsubscribe);

    /// <param name="OnCancel">Runs when somebody gives up waiting.</param>
    public static IOperation FromEvent(Action<Action> subscribe, Action<Action> unsubscribe, Action OnCancel) =>
        FromEvent(subscribe, unsubscribe).Catch().On<OperationCanceledException>(error => Tell(OnCancel, error)).Done();

    public static IFunc<T> FromEvent<T>(Action<Action<T>> subscribe, Action<Action<T>> unsubscribe, Action OnCancel) =>
        FromEvent(subscribe, unsubscribe).Catch().On<OperationCanceledException>((Func<OperationCanceledException, Exception?>)(error => Tell(OnCancel, error))).Done();

    static Exception Tell(Action cancelled, Exception error)
    {
        cancelled();
        return error;
    }

    sealed class Constant<TProgress, TResult> : FuncBase<TProgress, TResult>
    {
        readonly TProgress known;

        public Constant(TProgress progress, TResult result, Exception? exception)
        {
            known = progress;
            if (exception == null) FinishWithResult(result);
            else FinishWithException(exception);
        }

        protected override TProgress CalculateProgress() => known;
    }

    sealed class Event : OperationBase
    {
        readonly Action<Action> unsubscribe;

        public Event(Action<Action> subscribe, Action<Action> unsubscribe)
        {
            this.unsubscribe = unsubscribe;
            subscribe(OnEventCalled);
        }

        void OnEventCalled() => FinishWithException(null);

        protected override void FinishWithException(Exception? ex)
        {
            if (!isFinished) unsubscribe(OnEventCalled);
            base.FinishWithException(ex);
        }
    }

    sealed class Event<T> : FuncBase<T>
    {
        readonly Action<Action<T>> unsubscribe;

        public Event(Action<Action<T>> subscribe, Action<Action<T>> unsubscribe)
        {
            this.unsubscribe = unsubscribe;
            subscribe(OnEventCalled);
        }

        void OnEventCalled(T argument)
        {
            if (isFinished) return;
            unsubscribe(OnEventCalled);
            FinishWithResult(argument);
        }

        protected override void CancelImplementation()
        {
            unsubscribe(OnEventCalled);
            base.CancelImplementation();
        }
    }
}
