namespace Gloabal;

/// <summary>Rows of the help table; the letters stand for its numbers.</summary>
public enum HelpType
{
    None = 0,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X,
    UserDefine = 100,
}
