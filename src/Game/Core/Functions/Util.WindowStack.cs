namespace KVX;

/// <summary>Which windows lie over each other.</summary>
public static partial class Util
{
    /// <summary>Stacks of open windows, each entered under the full name of its type.</summary>
    public static partial class Stack
    {
        public static void Push(Stack<string> stack, object window) => stack.Push(NameOf(window));

        public static void Remove(Stack<string> stack, object window) => PopMiddle(stack, window);

        /// <summary>Removes the topmost entry of the window's type and leaves the others in order.</summary>
        public static void PopMiddle(Stack<string> stack, object window)
        {
            string name = NameOf(window);
            if (!stack.Contains(name))
                return;

            var above = new Stack<string>();
            while (stack.Pop() is var top && top != name)
                above.Push(top);

            while (above.TryPop(out string? next))
                stack.Push(next);
        }

        private static string NameOf(object window) => window.GetType().FullName!;
    }
}

public partial class VantorFunction
{
    /// <summary>The open windows; the one on top answers the back key.</summary>
    public static partial class Windows
    {
        private static readonly Engine.PerWorld<Stack<string>> open = new(() => new());

        public static void Push(object window) => Util.Stack.Push(open.Value, window);

        public static void Remove(object window) => Util.Stack.Remove(open.Value, window);
    }
}
