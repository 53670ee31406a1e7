/*
 * Callback types that return nothing and take up to three arguments.
 */
namespace QVFW;

public delegate void Handler();

public delegate void Handler<in T>(T arg);

public delegate void Handler<in T1, in T2>(T1 arg1, T2 arg2);

public delegate void Handler<in T1, in T2, in T3>(T1 arg1, T2 arg2, T3 arg3);
