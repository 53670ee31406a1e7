@echo off
rem Starts the game on Windows. Needs the .NET 10 SDK.
dotnet run -c Release --project "%~dp0src\Desktop" -- %* || pause
